/*
 * Collects an address, a password and an e-mail consent, and hands them to signUp, whose ending
 * decides the next screen or the problem dialog. The address may come from the route, as it does
 * from LoginScreen2, and counts until the field is edited. Both fields are checked at each render,
 * and the button stays disabled until both pass. The phone's market sets just the starting value
 * of the consent.
 */
import { useRef, useState } from 'react'
import { type TextInput } from 'react-native'
import { useStore } from 'react-redux'

import { Consent, TermsLink } from '#/account/form/Consent'
import { FormField } from '#/components/form/FormField'
import { formStyles } from '#/account/form/formStyles'
import { FormTitle } from '#/account/form/FormTitle'
import { useAttempt } from '#/components/form/useAttempt'
import { marketOf, phoneLocale } from '#/account/phoneSettings'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { Analytics } from '#/shell/analytics'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { validateEmail } from '#/shell/text'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

import { PasswordField } from './PasswordField'
import { PasswordProblemDialog } from './PasswordProblemDialog'
import { newPasswordError } from './passwordRules'
import { type PasswordProblem } from './passwordSession'
import { signUp } from './signUp'

/** Makes an account of an e-mail address and a password. */
export function SignUpScreen() {
  // The screen can be opened without params, as well as without an address in them.
  const { emailId = '' } = useAppRoute<'SignUpScreen'>().params ?? {}
  const { navigate, replace } = useAppNavigation()
  const store = useStore<RootState>()
  const market = useAppSelector(({ remoteConfig }) => marketOf(remoteConfig.markets, phoneLocale()))
  const [typedEmail, setEmail] = useState<string>()
  const [password, setPassword] = useState('')
  // The box starts ticked in the US market and empty elsewhere. The market counts at the first
  // render only, so a later change of the remote configuration doesn't overrule what she chose.
  const [isOptedInForEmail, setOptedIn] = useState(market === GlobalConstants.US_MARKET)
  const passwordField = useRef<TextInput>(null)
  const { attempt, isBusy, problem, dismiss } = useAttempt<PasswordProblem>('SignUpScreen')

  // An emptied field is '' and not undefined, so it stays empty and doesn't fall back to the
  // address from the route.
  const email = typedEmail ?? emailId
  const isEmail = validateEmail(email)
  // An empty password gives no error, which is why the button tests for '' as well.
  const passwordError = newPasswordError(password)

  const submit = () =>
    void attempt(async (signal) => {
      void new Analytics().logOnPress('sign_up')
      const ending = await signUp(store, { email, password, isOptedInForEmail }, signal)
      // An aborted attempt leaves the navigation alone, and after 'signedIn' signUp has already
      // entered the app.
      if (signal.aborted || ending === 'signedIn') return
      // A new account gets the setup on top of this screen with isSignUp set. An account that
      // existed but lacks its profile gets the setup in place of this screen, without params.
      if (ending === 'newAccount') navigate('ProfileSetupScreen', { isSignUp: true })
      else if (ending === 'incompleteProfile') replace('ProfileSetupScreen')
      else return ending
    })

  return (
    <Screen name="sign_up_screen" isBusy={isBusy} contentStyle={formStyles.content}>
      <FormTitle>{t('signup.title')}</FormTitle>
      <FormField
        placeholder={t('signup.email')}
        textContentType="emailAddress"
        maxLength={50}
        value={email}
        onChange={setEmail}
        onSubmitEditing={() => passwordField.current?.focus()}
        errorMessage={typedEmail === undefined || isEmail ? undefined : t('signup.email_error')}
      />
      <PasswordField
        inputRef={passwordField}
        placeholder={t('signup.password')}
        value={password}
        onChange={setPassword}
        errorMessage={passwordError && t(passwordError)}
      />
      <Consent
        text={t('signup.offer')}
        link={<TermsLink>{t('legal.privacy_terms_conditions')}</TermsLink>}
        value={isOptedInForEmail}
        onChange={setOptedIn}
      />
      <AppText font="regular_12" color="secondaryText" align="center">
        {t('signup.terms')} <TermsLink>{t('signup.privacyPolicy').trim()}</TermsLink>
      </AppText>
      <Button
        title={t('signup.signUpBtn')}
        disabled={!isEmail || password === '' || passwordError !== undefined}
        onPress={submit}
        style={formStyles.button}
      />
      {problem && (
        <PasswordProblemDialog
          problem={problem}
          onClose={dismiss}
          onRetry={submit}
          choices={{
            positive: t('signup.edit_email'),
            negative: t('signup.login_up'),
            // The typed address is not passed on. The positive choice has no handler, so it closes
            // the dialog and leaves the form as it was.
            negativeOnPress: () => navigate('LoginScreen1'),
          }}
        />
      )}
    </Screen>
  )
}
