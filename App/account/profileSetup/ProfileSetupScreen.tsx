/*
 * Shows one of two forms, for a mother or a caregiver, and sends what is entered through a single
 * ProfileSetup. The button's handler exists once the chosen form is filled in; it runs the
 * matching request inside attempt, which also holds the busy state and the problem to show. An
 * ending of 'done' leads to the welcome screen. Any other is returned to attempt and shown in a
 * dialog, and the entries stay in place for another try.
 */
import { useRef, useState } from 'react'
import { type ScrollView, useWindowDimensions, View } from 'react-native'
import { useStore } from 'react-redux'

import { FormTitle } from '#/account/form/FormTitle'
import { SetupStep } from '#/account/form/SetupStep'
import { useAttempt } from '#/components/form/useAttempt'
import { ErrorDialog } from '#/components/dialog'
import { isCramped } from '#/components/fontScale'
import { t } from '#/i18n'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { discardPhoto } from './BabyPhotoBox'
import { CaregiverFields } from './CaregiverFields'
import { MotherFields } from './MotherFields'
import { ProfileSetup, type SetupEnding } from './ProfileSetup'
import { RoleSwitch } from './RoleSwitch'
import { SetupConsents } from './SetupConsents'
import { isComplete } from './setupRules'
import { useMotherForm } from './useMotherForm'

/** On a shorter screen the consents scroll with the fields: fixed, they would leave those no room. */
const roomyHeight = 700

/** Completes a new account: a mother tells of herself and her baby, a caregiver enters her code. */
export function ProfileSetupScreen() {
  const { isSignUp = false } = useAppRoute<'ProfileSetupScreen'>().params ?? {}
  const { navigate, popToTop } = useAppNavigation()
  const store = useStore<RootState>()
  // Kept for the life of the screen: a new instance at each render would get another newBabyId and
  // forget mayHaveJoined, and repeated tries rely on both.
  const [setup] = useState(() => new ProfileSetup(store))
  const { form, change, asksCountry, isLoading } = useMotherForm(setup, isSignUp)
  // Held here and not in the fields, so that switching the role back and forth loses nothing
  // typed.
  const [invitation, setInvitation] = useState({ name: '', code: '' })
  const [isMother, setIsMother] = useState(true)
  const { attempt, isBusy, problem, dismiss } = useAttempt<'invalidCode'>('ProfileSetupScreen')
  const page = useRef<ScrollView>(null)
  // A height of 700 is roomy and 699 is not; when isCramped says so, no height is enough.
  const isRoomy = useWindowDimensions().height >= roomyHeight && !isCramped()

  const send = (request: () => Promise<SetupEnding>) =>
    attempt(async () => {
      logInBackground(
        Constants.CAREGIVER_EVENT,
        isMother
          ? { user_type: Constants.MOM }
          : { user_type: Constants.CAREGIVER, accept_invitation: Constants.NEW_USER },
      )
      const ending = await request()
      if (ending !== 'done') return ending
      navigate('WelcomeScreen')
      // The photo is given up after 'done' alone, since a failed try needs it again.
      discardPhoto(form.photo)
    })
  // isComplete also narrows the locale to a string, which setup.sendMother requires.
  const sendMother = isComplete(form) ? () => send(() => setup.sendMother(form)) : undefined
  const sendInvitation =
    invitation.name && invitation.code
      ? () => send(() => setup.sendInvitation(invitation))
      : undefined

  function closeProblem() {
    dismiss()
    // The session could not be renewed: only a new sign-in helps, and the back key leads nowhere.
    if (store.getState().user.isLoginError) popToTop()
  }

  const consents = <SetupConsents form={form} onChange={change} />
  return (
    <SetupStep
      name="profile_setup_screen"
      isLoading={isLoading}
      isBusy={isBusy}
      scrollRef={page}
      aboveButton={isRoomy && <View pointerEvents={isBusy ? 'none' : 'auto'}>{consents}</View>}
      button={t('profileSetup.next')}
      onNext={isMother ? sendMother : sendInvitation}
    >
      <FormTitle>{t('profileSetup.title')}</FormTitle>
      <RoleSwitch isMother={isMother} onChange={setIsMother} />
      {isMother ? (
        <MotherFields form={form} asksCountry={asksCountry} page={page} onChange={change} />
      ) : (
        <CaregiverFields invitation={invitation} onChange={setInvitation} />
      )}
      {!isRoomy && consents}
      {problem && (
        <ErrorDialog
          message={problem === 'invalidCode' ? t('signup.invalid_code') : undefined}
          onClose={closeProblem}
        />
      )}
    </SetupStep>
  )
}
