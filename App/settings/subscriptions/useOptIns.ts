import { useEffect, useRef, useState } from 'react'

import {
  type AddressFormHandle,
  emptyOptIn,
  missingLine,
  needsAddress,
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
  /** Resolves to nothing if the server doesn't tell. */
  async function renew(): Promise<OptInForm | undefined> {
    const outcome = await sendInBackground(dispatch, UserActions.getOptedApi())
    if (outcome.kind !== 'success') return undefined
    const listed = toForm(outcome.answer)
    // Post that was cancelled elsewhere takes no address away that she may need for a product test.
    const isAddressKept = typeof answer === 'object' && !needsAddress(listed)
    const newest = isAddressKept ? { ...listed, address: answer.address } : listed
    setAnswer(newest)
    return newest
  }
  useCatchUp(renew)

  const common = { renew, retry: () => setAnswer(undefined) }
  if (typeof answer === 'object') return { status: 'loaded', loaded: answer, ...common } as const
  const status = isOnline ? (answer ?? 'loading') : 'offline'
  return { status, loaded: undefined, ...common } as const
}

/** Post and product tests during one visit of the screen. What has changed is saved on leaving. */
export function useOptIns(leave: () => void) {
  const dispatch = useAppDispatch()
  const { status, loaded, retry, renew } = useLoadedOptIns()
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
    renew: async () => {
      const newest = await renew()
      return newest && withEdits(newest, edits)
    },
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
