/*
 * Feeds sequences of actions to the real reducer of the user slice and compares the state that
 * comes out, without a store, a server or a screen. The tables cover the rules that depend on
 * small differences: the wording of a failed sign-in, missing parts of a profile, who owns which
 * baby, and the code "10" against the number 10. Where a rule depends on earlier state, the
 * earlier actions are part of the row, in the order in which they have to happen.
 */
import { type AddBaby } from '#/storage/records'

import { UserActions as user, userReducer, type UserSliceState } from '.'

/**
 * The union of what all the creators return, so a row can mix actions of the account, the babies,
 * the caregivers and the opt-ins.
 */
type UserAction = ReturnType<(typeof user)[keyof typeof user]>

/**
 * Starting from undefined makes the reducer begin with its own initial state. The result may be
 * undefined by type, hence the "?." in the tests.
 */
const after = (...actions: UserAction[]) =>
  actions.reduce<UserSliceState | undefined>(userReducer, undefined)

/**
 * The memberId "me" is what the role table compares the owners of the babies with.
 */
const profile = { username: 'u', isSync: false, mother: { name: 'Ada', memberId: 'me' } }

// The third row shows that the search minds upper and lower case: "unauthorized" stays as it is.
test.each([
  ['Unauthorized', 'Session expired'],
  ['401: Verify token error.', 'Session expired'],
  ['unauthorized', 'unauthorized'],
  ['Login failed.', 'Login failed.'],
])('a failed sign-in that says %j leaves %j', (text, message) => {
  expect(after(user.getLoginFailure(text))).toMatchObject({ isLoginError: true, message })
})

// The first two rows have no mother and get the default market. The fourth has a mother without a
// market, so the market stays undefined instead of taking that default.
test.each([
  [undefined, 'INT_B2C', 'en_INT'],
  [{ username: 'u' }, 'INT_B2C', 'en_INT'],
  [{ mother: { market: 'LINC_B2C', locale: 'en', country: 'US' } }, 'LINC_B2C', 'en_US'],
  [{ mother: { locale: 'de', country: 'CH' } }, undefined, 'de_CH'],
  [{ mother: { market: 'INT_B2C', country: 'CH' } }, 'INT_B2C', 'en_INT'],
])('the profile %j belongs to market %s and reads %s', (userProfile, market, userLocale) => {
  // The failed sign-in comes first so that isLoginError is true, and the profile has something to
  // clear.
  const state = after(user.getLoginFailure('Unauthorized'), user.getUserProfileSuccess(userProfile))
  expect(state).toMatchObject({ userLocale, isLoginError: false })
  // Checked apart from the rest, since toBe accepts an absent market as undefined and
  // toMatchObject would not.
  expect(state?.market).toBe(market)
})

/**
 * The baby's id repeats the member's. That does no harm, because the role depends only on the
 * number of entries and their memberId.
 */
const baby = (memberId: string): AddBaby => ({
  babyId: memberId,
  memberId,
  birthday: '2026-01-01',
  username: 'u',
  isSync: true,
  isDeleted: false,
})

test.each([
  [[], 'NONE'],
  [['me', 'me'], 'MOTHER'],
  [['other'], 'CAREGIVER'],
  [['me', 'other'], 'MOTHER_CAREGIVER'],
])('babies of %j make the user %s', (owners, role) => {
  // The profile has to be loaded before the babies are given, or the member id would be unknown
  // and the role would stay "".
  const babies = owners.map(baby)
  expect(after(user.getUserProfileSuccess(profile), user.setUserRole(babies))?.userRole).toBe(role)
})

// The first case lacks the profile, the second the list. Both start from a role set by hand, so an
// unwanted change would show.
test('without a profile or without a list the role stays', () => {
  const role = user.updateUserRole('CAREGIVER')
  expect(after(role, user.setUserRole([baby('me')]))?.userRole).toBe('CAREGIVER')
  expect(after(role, user.getUserProfileSuccess(profile), user.setUserRole())?.userRole).toBe(
    'CAREGIVER',
  )
})

// Each row holds a name, the actions in order and the part of the state that must result. Fields
// that a row does not name are not checked.
test.each<[string, UserAction[], Partial<UserSliceState>]>([
  [
    'the availability check explains error 10',
    [user.getUserAvailableFailure({ code: '10', label: 'taken', errorMessages: ['e'] })],
    { isUserAvailableError: true, message: 'taken', errorMessages: ['e'] },
  ],
  [
    'but not the number 10, and keeps what it knew',
    [
      user.getUserAvailableFailure({ code: '10', label: 'taken', errorMessages: ['e'] }),
      user.getUserAvailableFailure({ code: 10, label: 'odd' }),
    ],
    { message: 'something', errorMessages: ['e'] },
  ],
  [
    'a baby save explains the number too',
    [user.addBabyNameFailure({ code: 10, label: 'no' })],
    { message: 'no' },
  ],
  [
    'a baby that the server did not take is a failure',
    [user.addBabyNameSuccess({ successIds: ['a'] }), user.addBabyNameSuccess({ successIds: [] })],
    { isBabyNameAdd: false, isBabyNameAddError: true, babyId: 'a' },
  ],
  [
    'a refused opt-in is a failure although it was answered',
    [user.optedApiSuccess({ code: '10', errorMessages: ['phone'] })],
    { isOptedApiSuccess: false, isOptedApiFailure: true, optedErrorMessage: ['phone'] },
  ],
  ['an opt-in without a code is none', [user.optedApiSuccess({})], { isOptedApiSuccess: true }],
  [
    'caregivers count only with status 200',
    [user.getCareGiversSuccess({ ok: false, status: 500, data: [] })],
    { getCareGiversFailure: true, getCareGiversResponse: [] },
  ],
  [
    'switching changes the current baby alone',
    [user.getUserProfileSuccess(profile), user.switchBabySuccess({}, 'b')],
    {
      switchBabySuccess: true,
      selectedBabyClientId: 'b',
      userProfile: { ...profile, mother: { ...profile.mother, currentBabyClientId: 'b' } },
    },
  ],
  [
    'a refused switch changes no profile',
    [user.getUserProfileSuccess(profile), user.switchBabySuccess({ code: '10' }, 'b')],
    { switchBabyFailure: true, selectedBabyClientId: '', userProfile: profile },
  ],
])('%s', (_case, actions, expected) => {
  expect(after(...actions)).toMatchObject(expected)
})

// The word "secret" stands in each place where a password or a token passes through, including the
// answer to the sign-in, so one search of the whole state covers them all.
test('no password or answer to a sign-in is kept', () => {
  const state = after(
    user.getLogin('u', 'secret'),
    user.getLoginSuccess({ token: 'secret' }, 'u'),
    user.signUp('u@example.org', 'secret', 'INT_B2C', 'Ada', true),
    user.deleteAccount('secret'),
  )
  // Searching the state as text also finds the word in nested fields and in ones added later.
  expect(JSON.stringify(state)).not.toContain('secret')
})
