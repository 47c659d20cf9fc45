/*
 * Checks what a choice of language leaves behind: the stored name and code, the locale in use, the
 * forced direction and the number of restarts. `outcome` gathers these into one object, so that a
 * test compares the whole state and not just the part it changes. German is chosen without a
 * restart before each test, which makes `inGerman` both the starting point and the state that a
 * failed choice must return to.
 */
import { currentLocale, setLocale } from '#/i18n'
import { keyValueStore } from '#/platform/keyValueStore'
import { layout } from '#/platform/layoutDirection/index.test-twin'
import { devicePreferences } from '#/platform/preferences'
import { restartApp } from '#/platform/restart'

import { chooseLanguage } from './chooseLanguage'
import { languageName, listedCode } from './languageRules'

const german = { countryName: 'German', countryCode: 'de' }
const arabic = { countryName: 'Arabic', countryCode: 'ar' }
const adopted = 'app_visibility_changed_at_the_time_of_signup_or_login'

const outcome = async () => ({
  name: await keyValueStore.getItem('selected_language'),
  stored: await devicePreferences.get('selected_language_locale'),
  spoken: currentLocale(),
  forced: layout.forced,
  restarts: jest.mocked(restartApp).mock.calls.length,
})
const inGerman = { name: 'German', stored: 'de', spoken: 'de', forced: null, restarts: 0 }

beforeEach(async () => {
  Object.assign(layout, { rtl: false, forced: null })
  jest.mocked(restartApp).mockClear()
  // Without a value here, the check that the choice clears this entry would pass even if nothing
  // were cleared.
  await devicePreferences.set(adopted, 'fr')
  await chooseLanguage(german, false)
})
afterAll(() => setLocale('en'))

// "nb-NO" is cut to "nb", which the list carries as "no". "he" isn't among the supported codes, so
// it falls back to "en".
test.each([
  ['nb-NO', 'no', 'Norwegian'],
  ['de', 'de', 'German'],
  ['he-IL', 'en', 'English'],
])('the locale %s is listed as %s', (locale, code, name) => {
  expect([listedCode(locale), languageName(locale)]).toEqual([code, name])
})

test("a choice is stored with the phone's language, and replaces one taken over from the phone", async () => {
  expect(await outcome()).toEqual(inGerman)
  expect(await devicePreferences.get('device_lang_when_changed_from_app')).toBe('en')
  expect(await devicePreferences.get(adopted)).toBeNull()
})

test.each([
  [false, { forced: true, restarts: 1 }],
  [true, { forced: null, restarts: 0 }],
])('Arabic restarts only a layout that runs the other way (mirrored: %s)', async (rtl, turn) => {
  layout.rtl = rtl
  await chooseLanguage(arabic, true)
  expect(await outcome()).toEqual({ name: 'Arabic', stored: 'ar', spoken: 'ar', ...turn })
})

test('when the last write fails, nothing changes, now or at the next start', async () => {
  // By then the name "Arabic" is already written, so `chooseLanguage` has to put "German" back and
  // must not reach `setLocale`.
  jest.spyOn(devicePreferences, 'clear').mockRejectedValueOnce(new Error('The disk is full'))
  await expect(chooseLanguage(arabic, true)).rejects.toThrow('full')
  expect(await outcome()).toEqual(inGerman)
})
