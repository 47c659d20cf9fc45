/** The older way to change the password, at the ticket service. */
import * as v from 'valibot'

import { outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

export interface PasswordState {
  changePasswordSuccess?: boolean
  changePasswordFailure?: boolean
}

/** The passwords travel to the request handler; the slice keeps neither. */
export const passwordActions = {
  changePassword: takes<{ email: string; oldPwd: string; newPwd: string }>()(
    'email',
    'oldPwd',
    'newPwd',
  ),
  changePasswordSuccess: takes<{ response: string }>()('response'),
  changePasswordFailure: noArguments,
}

const confirmation = v.pipe(
  v.string(),
  v.transform((reply) => /grepStatus\('(.*)'\)/s.exec(reply)?.[1] ?? ''),
  v.parseJson(),
  v.object({ status: v.object({ resetedPassword: v.literal(true) }) }),
)

/** The service answers `grepStatus('{"status":{"resetedPassword":true}}')`. */
export function isPasswordChanged(reply: string): boolean {
  return v.safeParse(confirmation, reply).success
}

const change = outcomeFlags('changePasswordSuccess', 'changePasswordFailure')

export const passwordHandlers = handlersFor<PasswordState>()(passwordActions, {
  changePassword: change.requested,
  changePasswordSuccess: (_state, { response }) => change.ended(isPasswordChanged(response)),
  changePasswordFailure: change.failed,
})
