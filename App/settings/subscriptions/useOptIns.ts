import { useEffect, useRef, useState } from 'react'

import {
  type AddressFormHandle,
  emptyOptIn,
  missingLine,
  type OptInForm,
  type PostalAddress,
  useOptInSave,
} from '#/account'
import { useCatchUp } from '#/components/useCatchUp'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { sendInBackground, sendRequest } from '#/services/requests'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { UserActions } from '#/state/user'

import { differs, type Edits, toForm, withEdits } from './subscriptionRules'

/**
 * The record that the server holds: loaded at once or when the network is back, and again whenever the
 * app catches up with the server.
 */
function useLoadedOptIns() {
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const [answer, setAnswer] = useState<OptInForm | 'failed'>()

  useEffect(() => {
    if (answer || !isOnline) return
    let isCurrent = true
    void sendRequest(dispatch, UserActions.getOptedApi()).then((outcome) => {
      if (isCurrent) setAnswer(outcome.kind === 'success' ? toForm(outcome.answer) : 'failed')
    })
    return () => void (isCurrent = false)
  }, [answer, isOnline, dispatch])
  useCatchUp(async () => {
    const outcome = await sendInBackground(dispatch, UserActions.getOptedApi())
    if (outcome.kind === 'success') setAnswer(toForm(outcome.answer))
  })

  const retry = () => setAnswer(undefined)
  if (typeof answer === 'object') return { status: 'loaded', loaded: answer, retry } as const
  return { status: isOnline ? (answer ?? 'loading') : 'offline', loaded: undefined, retry } as const
}

/** Post and product tests during one visit of the screen. What has changed is saved on leaving. */
export function useOptIns(leave: () => void) {
  const dispatch = useAppDispatch()
  const { status, loaded, retry } = useLoadedOptIns()
  const [edits, setEdits] = useState<Edits>({})
  const addressForm = useRef<AddressFormHandle>(null)
  const form = withEdits(loaded ?? emptyOptIn, edits)
  const isChanged = loaded !== undefined && differs(form, loaded)

  const change = (changes: Edits) => setEdits((before) => ({ ...before, ...changes }))
  const onAddress = (changes: Partial<PostalAddress>) =>
    setEdits((before) => ({ ...before, address: { ...before.address, ...changes } }))

  const saving = useOptInSave({
    screen: 'Notifications',
    form,
    noApartment: '  ',
    onAddress,
    onSaved() {
      // The profile repeats these consents: its next update must not carry the old ones.
      dispatch(UserActions.getUserProfile())
      leave()
    },
  })

  function onBack() {
    if (!isChanged) return leave()
    const missing = missingLine(form)
    if (!missing) saving.save()
    else if (missing === 'state') systemAlert.show({ message: t('opted.state_error') })
    else addressForm.current?.askFor(missing)
  }

  return { status, retry, form, change, onAddress, addressForm, isChanged, saving, onBack }
}

export type OptIns = ReturnType<typeof useOptIns>
