/*
 * Collects the phone number and the two consents in one form state, and opens the address lines
 * once either consent is given. If the route asks for it, the profile is loaded first and may lead
 * past this page before the form is seen. The button stays disabled until `canBeSent` accepts the
 * form; `useOptInSave` then checks and sends it, and `onSaved` picks the next screen.
 */
import { useState } from 'react'
import { useStore } from 'react-redux'

import { Question } from '#/account/form/Question'
import { SetupStep } from '#/account/form/SetupStep'
import { useFreshProfile } from '#/account/form/useFreshProfile'
import { endQuestions } from '#/account/pumpQuestions/endQuestions'
import { report } from '#/shell/report'
import { enterApp } from '#/account/signIn/enterApp'
import { AppText } from '#/components/AppText'
import { clearPrevLocaleConfigAtRegistration, t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { locale } from '#/shell/locale'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { AddressForm } from './AddressForm'
import { OptInDialogs } from './OptInDialogs'
import { canBeSent, emptyOptIn, type OptInForm, type PostalAddress } from './optInRules'
import { PhoneField } from './PhoneField'
import { useOptInSave } from './useOptInSave'

const screen = 'OptedSetupScreen'

/** Asks an American user whether she wants text messages, post, and products to test. */
export function OptedSetupScreen() {
  const { isSignUp, market, loadUserProfile = false } = useAppRoute<typeof screen>().params ?? {}
  const { navigate } = useAppNavigation()
  const store = useStore<RootState>()
  const [form, setForm] = useState(emptyOptIn)
  const change = (changes: Partial<OptInForm>) => setForm((before) => ({ ...before, ...changes }))
  // Merges one level deeper than `change`, which would replace the whole address with the one
  // edited line.
  const onAddress = (changes: Partial<PostalAddress>) =>
    setForm((before) => ({ ...before, address: { ...before.address, ...changes } }))

  const { isLoading } = useFreshProfile({
    isWanted: loadUserProfile,
    // The spinner stays until this resolves. A known `hasPump`, even false, ends the questions
    // unless the opt-in is incomplete. With `hasPump` unknown, only an explicit false for
    // `incompleteOptIn` moves on to the pump question; true or undefined leaves the user on this
    // form.
    async onLoad({ incompleteOptIn, hasPump }) {
      if (!incompleteOptIn && hasPump !== undefined) {
        // Catching the error lets the loading finish, so a failure here shows the form instead of
        // an endless spinner.
        await endQuestions(store).catch((error: unknown) => report(error, screen))
      } else if (incompleteOptIn === false) navigate('PumpSetupScreen', { market })
    },
  })

  async function onSaved() {
    // Read from the store when the save is done, as the profile may have changed since the last
    // render.
    const ownMarket = store.getState().user.userProfile?.mother?.market
    if (isSignUp) navigate('PumpSetupScreen', { market })
    else if (ownMarket === GlobalConstants.US_MARKET)
      navigate('PumpSetupScreen', { market: ownMarket })
    else {
      await clearPrevLocaleConfigAtRegistration()
      await enterApp(store)
    }
  }
  const saving = useOptInSave({ screen, form, onAddress, onSaved })

  // It appears under whichever consent calls for it, post coming first. Moving between the two
  // places mounts it anew, which drops its marks for edited lines, while the address survives in
  // `form`.
  const addressForm = <AddressForm address={form.address} onChange={onAddress} />
  const isAmerican = locale() === 'en-US'
  return (
    <SetupStep
      name="optin_setup_screen"
      isLoading={isLoading}
      isBusy={saving.isBusy}
      step={0}
      button={t('profileSetup.next')}
      onNext={canBeSent(form) ? saving.save : undefined}
    >
      <AppText font="bold_16">{t('opted.title')}</AppText>
      <PhoneField phone={form.phone} onChange={(phone) => change({ phone })} />
      <Question
        title={t('opted.mail_ques')}
        yes={t('profileSetup2.yes')}
        no={t('profileSetup2.no')}
        value={form.isOptedInForMail}
        onChange={(isOptedInForMail) => change({ isOptedInForMail })}
      />
      {form.isOptedInForMail && addressForm}
      <Question
        title={t('opted.become_tester')}
        yes={t(isAmerican ? 'profileSetup2.become_a_tester' : 'profileSetup2.yes')}
        no={t(isAmerican ? 'profileSetup2.dont_become_a_tester' : 'profileSetup2.no')}
        isStacked={isAmerican}
        value={form.isOptedInForTesting}
        onChange={(isOptedInForTesting) => change({ isOptedInForTesting })}
      />
      {!form.isOptedInForMail && form.isOptedInForTesting && addressForm}
      <OptInDialogs saving={saving} />
    </SetupStep>
  )
}
