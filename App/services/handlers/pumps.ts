/** The account's registered pumps and their video tutorials. */
import { put, type SagaGenerator } from 'typed-redux-saga'

import { t } from '#/i18n'
import { HomeActions } from '#/state/home'
import { isRefused } from '#/state/requests'
import { type PumpBatch } from '#/state/serverRecords'
import { noteChange, watchChanges } from '#/storage/underway'

import { isInBackground } from '../server/background'
import { send } from '../server/calls'
import { type ServerReply } from '../server/client'
import { endpoints } from '../server/endpoints'

import { checkDeletion } from './deletions'
import { failed, type HandlerTable, namesARecord, request, succeeded } from './handler'

const listFailed = () => HomeActions.getPumpListFailure(t('pump_list_setting.pump_something_wrong'))

const addFailed = () =>
  HomeActions.addPumpFailure(t('pump_list_setting.pump_addition_error_message'))

const deletionFailed = () =>
  HomeActions.deletePumpFailure(t('pump_list_setting.pump_deletion_error_message'))

/** All pumps share one id: what changes any of them makes every earlier answer an old one. */
const pumpsId = 'pumps'

/**
 * An answer that was overtaken is asked for again, or it would bring back what is gone:
 *
 *     the list is asked for; the user removes the pump; the list arrives with the pump
 */
function* readList(): SagaGenerator<ServerReply<PumpBatch>> {
  for (;;) {
    const isChanged = watchChanges()
    const reply = yield* send(endpoints.getPumpList, undefined)
    if (reply.ok && isChanged(pumpsId)) continue
    if (reply.ok) noteChange(pumpsId)
    return reply
  }
}

export const pumpHandlers = {
  GET_PUMP_LIST: {
    *run() {
      const list = yield* readList()
      if (!list.ok) return failed(list, listFailed())
      return succeeded(list.data, HomeActions.getPumpListSuccess(list.data))
    },
    failure: listFailed,
  },

  ADD_PUMP: {
    *run({ pumpData }) {
      const reply = yield* send(endpoints.addPump, pumpData)
      if (!reply.ok || isRefused(reply.said)) return failed(reply, addFailed())
      noteChange(pumpsId)
      if (yield* isInBackground()) return succeeded(reply.data)
      const list = yield* readList()
      yield* put(list.ok ? HomeActions.getPumpListSuccess(list.data) : listFailed())
      const message = t('pump_list_setting.pump_addition_success_message')
      return succeeded(reply.data, HomeActions.addPumpSuccess(message))
    },
    failure: addFailed,
  },

  DELETE_PUMP: request(endpoints.deletePump, ({ pumpId }) => pumpId, {
    check: (reply, { pumpId }) => checkDeletion('pump', pumpId, reply),
    accepts: namesARecord,
    keep: async () => noteChange(pumpsId),
    success: (reply, { pumpId }) =>
      namesARecord(reply)
        ? HomeActions.deletePumpSuccess(
            pumpId,
            t('pump_list_setting.pump_deletion_success_message'),
          )
        : deletionFailed(),
    failure: deletionFailed,
  }),

  /** A language without tutorials gets those of the market's first language. */
  GET_PUMP_TUTORIALS: {
    *run({ locale, pumpName, defaultLocale }) {
      let reply = yield* send(endpoints.getPumpTutorials, { locale, pumpName })
      if (reply.ok && !reply.data?.length) {
        reply = yield* send(endpoints.getPumpTutorials, { locale: defaultLocale, pumpName })
      }
      if (!reply.ok) return failed(reply, HomeActions.getPumpTutorialsFailure())
      const tutorials = reply.data ?? []
      return succeeded(tutorials, HomeActions.getPumpTutorialsSuccess(tutorials))
    },
    failure: () => HomeActions.getPumpTutorialsFailure(),
  },
} satisfies HandlerTable
