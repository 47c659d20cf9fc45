import { useStore } from 'react-redux'

import { useAttempt } from '#/components/form/useAttempt'
import { sendRequest } from '#/services/requests'
import { type RootState } from '#/state/rootState'
import { type AddressCheckReply } from '#/state/serverRecords'
import { UserActions } from '#/state/user'

import {
  needsAddress,
  type OptInForm,
  type PostalAddress,
  toAddressCheck,
  toOptIn,
  withSuggestion,
} from './optInRules'

/** Where a save stops to tell or ask the user something. */
type Stop =
  | { kind: 'suggestion'; check: AddressCheckReply }
  | { kind: 'unknownAddress' | 'refused'; message: string }

interface Options {
  /** For crash reports. */
  screen: string
  form: OptInForm
  /**
   * Resolves to the form over what the server holds by now, or to nothing if it doesn't tell: a save
   * replaces the whole record.
   */
  renew?: () => Promise<OptInForm | undefined>
  /** What is sent for an empty apartment line, in place of one blank. */
  noApartment?: string
  /** The user has taken the suggested address, which goes into the form. */
  onAddress: (address: PostalAddress) => void
  onSaved: () => Promise<void> | void
}

/** Has the form's address checked, and sends the consents. `OptInDialogs` shows where it stops. */
export function useOptInSave(options: Options) {
  const { screen, form, renew = async () => form, noApartment, onAddress, onSaved } = options
  const { dispatch, getState } = useStore<RootState>()
  const { attempt, isBusy, problem, dismiss } = useAttempt<Stop>(screen)

  async function send(complete: OptInForm): Promise<Stop | 'failed' | void> {
    const { kind } = await sendRequest(
      dispatch,
      UserActions.optedApi(toOptIn(complete, noApartment)),
    )
    if (kind === 'success') return onSaved()
    const reason = kind === 'refused' ? getState().user.optedErrorMessage?.[0] : undefined
    return reason === undefined ? 'failed' : { kind: 'refused', message: JSON.stringify(reason) }
  }

  async function checkAndSend(): Promise<Stop | 'failed' | void> {
    const newest = await renew()
    if (!newest) return 'failed'
    if (!needsAddress(newest)) return send(newest)
    const request = UserActions.validateAddressApi(toAddressCheck(newest.address, noApartment))
    const outcome = await sendRequest(dispatch, request)
    if (outcome.kind !== 'success') return 'failed'
    const check = outcome.answer
    if (!check.success) {
      return check.errorMessage ? { kind: 'unknownAddress', message: check.errorMessage } : 'failed'
    }
    return check.suggestedAddress ? { kind: 'suggestion', check } : send(newest)
  }

  return {
    isBusy,
    stop: problem,
    dismiss,
    save: () => void attempt(checkAndSend),
    /** Ends the suggestion's dialog: with the suggested address, or without for her own. */
    saveWith(suggested: AddressCheckReply['suggestedAddress']) {
      const address = suggested ? withSuggestion(form.address, suggested) : form.address
      onAddress(address)
      void attempt(() => send({ ...form, address }))
    },
  }
}

export type OptInSave = ReturnType<typeof useOptInSave>
