/*
 * Picks one of three dialogs for a PasswordProblem: a plain error, an offline view with a retry,
 * or a message with two choices that the calling screen supplies. It holds no state, so the caller
 * mounts it while there is a problem and clears that in onClose.
 */
import {
  Dialog,
  type DialogProps,
  ErrorDialog,
  NoInternetConnectionView,
} from '#/components/dialog'
import { t } from '#/i18n'

import { type PasswordProblem } from './passwordSession'

/**
 * Holds the problems that are left after the two early returns below; a new kind of problem needs
 * an entry here or a return of its own.
 */
const messages = {
  wrongLogin: 'login.login_failed',
  emailTaken: 'signup.emailAlreadyExist',
  emailRefused: 'generic.error_message',
} as const

interface Props {
  problem: PasswordProblem
  onClose: () => void
  onRetry: () => void
  /** The two ways on when the account itself is the problem. */
  choices: Pick<DialogProps, 'positive' | 'positiveOnPress' | 'negative' | 'negativeOnPress'>
}

/** Why a password login or sign-up did not work. */
export function PasswordProblemDialog({ problem, onClose, onRetry, choices }: Props) {
  if (problem === 'failed') return <ErrorDialog onClose={onClose} />
  if (problem === 'offline') {
    return <NoInternetConnectionView visible negativeOnPress={onClose} positiveOnPress={onRetry} />
  }
  return (
    <Dialog
      title={t('generic.alert_title')}
      message={t(messages[problem])}
      {...choices}
      positiveOnPress={() => {
        // These handlers follow the spread and so replace the ones in choices. Closing comes
        // first, and a choice without a handler, such as the sign-up's edit_email, does nothing
        // more than close.
        onClose()
        choices.positiveOnPress?.()
      }}
      negativeOnPress={() => {
        onClose()
        choices.negativeOnPress?.()
      }}
    />
  )
}
