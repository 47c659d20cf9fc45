/*
 * Plays whole starts of the app: a case stores preferences, starts on a phone with a given first
 * language, and looks at the locale, a text, the layout or what is stored afterwards. A start
 * loads the modules anew, so the current language begins afresh, while the fresh copies still
 * reach the values stored through the `devicePreferences` imported here. Entries must therefore be
 * stored before `start`, which already takes the decision.
 */
import type * as I18n from '#/i18n'
import type * as LayoutDirection from '#/platform/layoutDirection/index.test-twin'
import type * as Locale from '#/platform/locale/index.test-twin'
import { devicePreferences } from '#/platform/preferences'
import type * as Restart from '#/platform/restart/index.test-twin'

/**
 * Takes a module from the registry as it is now, so after a reset it runs again. The type-only
 * imports above load nothing.
 */
const fresh = jest.requireActual

const chosen = 'selected_language_locale'
const adopted = 'app_visibility_changed_at_the_time_of_signup_or_login'
const phoneThen = 'device_lang_when_changed_from_app'

type Stored = Partial<Record<typeof chosen | typeof adopted | typeof phoneThen, string>>

/** A new process of the app on a phone with this first language; preferences survive from the last one. */
async function start(phone: string | undefined, rtl = false) {
  // The translator keeps the phone's tag and the current language in module variables, so another
  // phone needs another load.
  jest.resetModules()
  const { setDeviceLocale } = fresh<typeof Locale>('#/platform/locale/index.test-twin')
  const { layout } = fresh<typeof LayoutDirection>('#/platform/layoutDirection/index.test-twin')
  const { restartApp } = fresh<typeof Restart>('#/platform/restart/index.test-twin')
  // Has to come before '#/i18n' is loaded, because the translator reads the phone's first language
  // once, while loading.
  setDeviceLocale({ languages: phone === undefined ? [] : [phone] })
  layout.rtl = rtl
  const i18n = fresh<typeof I18n>('#/i18n')
  await i18n.setI18nConfig()
  return { ...i18n, layout, restartApp }
}

async function store(entries: Stored) {
  for (const [key, value] of Object.entries(entries)) await devicePreferences.set(key, value)
}

async function readStored(): Promise<Stored> {
  const entries: Stored = {}
  for (const key of [chosen, adopted, phoneThen] as const) {
    const value = await devicePreferences.get(key)
    // A key without a value is left out, since a null would not equal the `{}` that the tests
    // expect.
    if (value !== null) entries[key] = value
  }
  return entries
}

// Two waits are skipped this way: ten seconds before an old choice is forgotten, and 100 ms before
// a restart.
beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

// With nothing stored the tag stays whole, "de-DE"; a decision leaves two letters. On "de-CH" with
// "fr" chosen while the phone said "en", "de" differs from "en", so the app takes "de".
test.each<[what: string, phone: string | undefined, stored: Stored, locale: string, text: string]>([
  ['nothing stored: the phone decides', 'de-DE', {}, 'de-DE', 'Abbrechen'],
  ['a language without texts shows English', 'zh-Hans-CN', {}, 'zh-CN', 'Cancel'],
  [
    'a choice on an unchanged phone',
    'en-US',
    { [chosen]: 'de', [phoneThen]: 'en' },
    'de',
    'Abbrechen',
  ],
  ['the phone changed since', 'de-CH', { [chosen]: 'fr', [phoneThen]: 'en' }, 'de', 'Abbrechen'],
  ['adopted from the phone', 'de-AT', { [adopted]: 'de', [phoneThen]: 'de' }, 'de', 'Abbrechen'],
  ['changed since it was adopted', 'en-GB', { [adopted]: 'de', [phoneThen]: 'de' }, 'en', 'Cancel'],
  [
    'a phone that names no language keeps a choice',
    undefined,
    { [chosen]: 'de', [phoneThen]: 'en' },
    'de',
    'Abbrechen',
  ],
  ['a phone that names none, nothing chosen', undefined, {}, 'en', 'Cancel'],
])('%s', async (_what, phone, entries, locale, text) => {
  await store(entries)
  const { currentLocale, t } = await start(phone)
  expect([currentLocale(), t('generic.cancel')]).toEqual([locale, text])
})

test('ten seconds after the phone changed its language, the old choice is forgotten', async () => {
  await store({ [chosen]: 'fr', [phoneThen]: 'en' })
  await start('de-DE')
  // One millisecond short of the timer that `setI18nConfig` set. When it fires, "en" and "fr" are
  // both still stored, so both keys are cleared.
  await jest.advanceTimersByTimeAsync(9_999)
  expect(await readStored()).toEqual({ [chosen]: 'fr', [phoneThen]: 'en' })
  await jest.advanceTimersByTimeAsync(1)
  expect(await readStored()).toEqual({})
})

test('a choice made within the ten seconds stays, even of the same language', async () => {
  await store({ [chosen]: 'fr', [phoneThen]: 'en' })
  await start('de-DE')
  // The language is "fr" again, but the phone's is now "de". The timer compares that with the "en"
  // it remembers, and leaves both keys alone.
  await store({ [chosen]: 'fr', [phoneThen]: 'de' })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await readStored()).toEqual({ [chosen]: 'fr', [phoneThen]: 'de' })
})

test('the app starts in English when its preferences fail', async () => {
  // Failed reads count as empty, so the tag "fi-FI" stays current. It has no table, and English
  // answers.
  const storage = jest.spyOn(localStorage, 'getItem').mockImplementation(() => {
    throw new Error('broken')
  })
  const { t } = await start('fi-FI')
  // Comes before the check, so that a failed one can't leave the storage broken for later tests.
  storage.mockRestore()
  expect(t('generic.cancel')).toBe('Cancel')
})

describe('the layout follows the language', () => {
  test('an Arabic phone turns it at the first start, with one restart at most', async () => {
    const first = await start('ar-EG')
    expect(first.layout.forced).toBe(true)
    expect(first.restartApp).toHaveBeenCalledTimes(1)

    // The first start left its mark in the preferences. The layout still doesn't fit, so it is
    // forced again, but the mark prevents a second restart.
    const refused = await start('ar-EG')
    expect(refused.restartApp).not.toHaveBeenCalled()

    // Now the layout fits, so nothing is forced and the mark is cleared.
    const turned = await start('ar-EG', true)
    expect(turned.restartApp).not.toHaveBeenCalled()
  })

  test.each([
    ['ar-SA', 'en', false],
    ['en-US', 'ar', true],
  ])('after a sign-up on a phone in %s, with %s chosen before', async (phone, before, rtl) => {
    const language = phone.slice(0, 2)
    // The stored phone language equals the present one, so the start keeps `before`, and `rtl`
    // fits it. The layout has to turn only after the sign-up.
    await store({ [chosen]: before, [phoneThen]: language })
    const app = await start(phone, rtl)
    // A choice still stored would make the next call return true at once and change nothing.
    await app.clearPrevLocaleConfigAtRegistration()
    const signIn = jest.fn()

    expect(await app.setI18nConfigBasedOnUserLocale(signIn)).toBe(false)
    expect(signIn).toHaveBeenCalledTimes(1)
    expect([app.currentLocale(), app.layout.forced]).toEqual([language, !rtl])
    expect(app.restartApp).not.toHaveBeenCalled()
    // The restart waits for this delay and for both writes, so the next start finds the adopted
    // language.
    await jest.advanceTimersByTimeAsync(100)
    expect(app.restartApp).toHaveBeenCalledTimes(1)
    expect(await readStored()).toEqual({ [adopted]: language, [phoneThen]: language })
  })
})

// Both rows leave before anything is written: the first because the phone's language is already
// current, the second because a choice is stored.
test.each<[what: string, phone: string, stored: Stored, locale: string, after: Stored]>([
  ['the same language', 'en-US', {}, 'en-US', {}],
  [
    'a choice',
    'sv-SE',
    { [chosen]: 'en', [phoneThen]: 'sv' },
    'en',
    { [chosen]: 'en', [phoneThen]: 'sv' },
  ],
])('a sign-in changes nothing with %s', async (_what, phone, entries, locale, after) => {
  await store(entries)
  const { currentLocale, setI18nConfigBasedOnUserLocale } = await start(phone)
  expect(await setI18nConfigBasedOnUserLocale(() => {})).toBe(true)
  expect([currentLocale(), await readStored()]).toEqual([locale, after])
})
