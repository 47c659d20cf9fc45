/** The account's registered pumps and their video tutorials. */
import { put } from 'typed-redux-saga'

import { t } from '#/i18n'
import { HomeActions } from '#/state/home'
import { isRefused } from '#/state/requests'

import { send } from '../server/calls'
import { endpoints } from '../server/endpoints'

import { failed, type HandlerTable, namesARecord, nothing, request, succeeded } from './handler'

const listFailed = () => HomeActions.getPumpListFailure(t('pump_list_setting.pump_something_wrong'))

const addFailed = () =>
  HomeActions.addPumpFailure(t('pump_list_setting.pump_addition_error_message'))

const deletionFailed = () =>
  HomeActions.deletePumpFailure(t('pump_list_setting.pump_deletion_error_message'))

export const pumpHandlers = {
  GET_PUMP_LIST: request(endpoints.getPumpList, nothing, {
    success: (pumps) => HomeActions.getPumpListSuccess(pumps),
    failure: listFailed,
  }),

  ADD_PUMP: {
    *run({ pumpData }) {
      const reply = yield* send(endpoints.addPump, pumpData)
      if (!reply.ok || isRefused(reply.said)) return failed(reply, addFailed())
      const list = yield* send(endpoints.getPumpList, undefined)
      yield* put(list.ok ? HomeActions.getPumpListSuccess(list.data) : listFailed())
      const message = t('pump_list_setting.pump_addition_success_message')
      return succeeded(reply.data, HomeActions.addPumpSuccess(message))
    },
    failure: addFailed,
  },

  DELETE_PUMP: request(endpoints.deletePump, ({ pumpId }) => pumpId, {
    accepts: namesARecord,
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
