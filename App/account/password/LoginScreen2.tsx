/*
 * Takes a password for the address in the route and turns the ending of logIn into a screen change
 * or a dialog. Login and password reset run through the same attempt, so they share one busy state
 * and one problem. A subscriber sees other texts and no reset link, because logIn first makes her
 * account with what she types. The hint under the field doesn't block the button; just an empty
 * password or address does.
 */
import { useState } from 'react'
import { useStore } from 'react-redux'

import { formStyles } from '#/account/form/formStyles'
import { FormTitle } from '#/account/form/FormTitle'
import { useAttempt } from '#/components/form/useAttempt'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { Dialog } from '#/components/dialog'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { sendRequest } from '#/services/requests'
import { Analytics } from '#/shell/analytics'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'

import { ForgotPassword } from './ForgotPassword'
import { logIn } from './logIn'
import { PasswordField } from './PasswordField'
import { PasswordProblemDialog } from './PasswordProblemDialog'
import { loginPasswordHint } from './passwordRules'
import { type PasswordProblem } from './passwordSession'

/** Asks for the password of an e-mail address that the screen before has taken. */
export function LoginScreen2() {
  const { username: email, isActive: isSubscriber = false } = useAppRoute<'LoginScreen2'>().params
  const { navigate, goBack } = useAppNavigation()
  const store = useStore<RootState>()
  /** Nothing until the first key. */
  const [password, setPassword] = useState<string>()
  const [isEmailSent, setEmailSent] = useState(false)
  const { attempt, isBusy, problem, dismiss } = useAttempt<PasswordProblem>('LoginScreen2')
  // Untouched and emptied fields differ: undefined gives no hint, while '' gives the one for a
  // blank password.
  const hint = password === undefined ? undefined : loginPasswordHint(password)

  // It serves the button and the dialog's retry alike, and reads the password of the current
  // render.
  const submit = () =>
    void attempt(async (signal) => {
      void new Analytics().logOnPress('login')
      const ending = await logIn(store, { email, password: password ?? '', isSubscriber }, signal)
      // After 'signedIn' there is nowhere to go from here, since logIn has already called
      // enterApp. An aborted attempt must not navigate either, whatever its ending.
      if (signal.aborted || ending === 'signedIn') return
      // Read from the store after logIn, not from a value taken at render, which would predate the
      // login. Without a profile the name is undefined.
      const name = store.getState().user.userProfile?.mother?.name
      if (ending === 'firstLogin') navigate('NewWelcomeScreen', { name })
      else if (ending === 'incompleteProfile') navigate('ProfileSetupScreen', { isSignUp: false })
      else return ending
    })

  // Every outcome but success becomes 'failed', so even a lost connection shows the general error
  // here and not the offline view with its retry.
  const resetPassword = () =>
    void attempt(async () => {
      const { kind } = await sendRequest(store.dispatch, UserActions.getForgotPassword(email))
      if (kind !== 'success') return 'failed'
      setEmailSent(true)
    })

  return (
    <Screen isBusy={isBusy} contentStyle={formStyles.content}>
      <FormTitle>{t('login.title')}</FormTitle>
      {isSubscriber && <AppText color="secondaryText">{t('login.subscribed_user_msg')}</AppText>}
      <PasswordField
        placeholder={t('login.password')}
        value={password}
        onChange={setPassword}
        errorMessage={hint && t(hint)}
      />
      {!isSubscriber && <ForgotPassword email={email} onConfirm={resetPassword} />}
      <Button
        title={t(isSubscriber ? 'profileSetup.next' : 'login.login')}
        disabled={!password || !email}
        onPress={submit}
        style={formStyles.button}
      />
      <Dialog
        visible={isEmailSent}
        title={t('login.forgot_password_success_title')}
        message={t('login.forgot_password_success_message')}
        positive={t('login.ok')}
        positiveOnPress={() => setEmailSent(false)}
      />
      {problem && (
        <PasswordProblemDialog
          problem={problem}
          onClose={dismiss}
          onRetry={submit}
          choices={{
            positive: t('login.edit_email'),
            positiveOnPress: goBack,
            negative: t('login.sign_up'),
            // The address goes along, and SignUpScreen shows it until something is typed there.
            negativeOnPress: () => navigate('SignUpScreen', { emailId: email }),
          }}
        />
      )}
    </Screen>
  )
}
