/**
 * Decides which language the app speaks: at start, after a sign-up or sign-in, and when the user
 * chooses one. Preferences carry the decision from one start to the next: the language that the user
 * chose, or the one taken over from the phone, and the phone's own at that moment.
 */
import { layoutDirection } from '#/platform/layoutDirection'
import { deviceLocale } from '#/platform/locale'
import { isAndroid } from '#/platform/os'
import { devicePreferences } from '#/platform/preferences'
import { restartApp } from '#/platform/restart'

// Made before a language is set here, while the phone's own is still the current one.
import './languagesList'
import { preferenceKeys } from './preferenceKeys'
import { currentLocale, setCurrentLocale } from './translator'

/** "no" and "nb" both stand for Norwegian. */
// prettier-ignore
export const allAppSupportedLanguages: readonly string[] = [
  'en', 'ar', 'fr', 'it', 'de', 'pt', 'es', 'nl', 'sv', 'no', 'da', 'ru', 'nb', 'pl', 'ja',
]

export const rtl_langs: readonly string[] = ['ar']

const {
  SELECTED_LANGUAGE_LOCALE: chosenKey,
  APP_VISIBILITY_CHANGED_AT_THE_TIME_OF_SIGNUP_LOGIN: adoptedKey,
  DEVICE_LAN_AT_THE_TIME_WHEN_CHAG_FROM_APP: phoneThenKey,
} = preferenceKeys

const triedDirectionKey = 'layout_direction_tried'

/**
 * The decision at start. A stored language holds for as long as the phone keeps the one it had when
 * it was stored; otherwise the app follows the phone.
 */
export async function setI18nConfig(): Promise<void> {
  const [chosen, adopted, phoneThen] = await Promise.all([
    stored(chosenKey),
    stored(adoptedKey),
    stored(phoneThenKey),
  ])
  const phone = phoneLanguage()
  const kept = phoneThen && (chosen || adopted)
  if (kept && phone && phone !== phoneThen) {
    setLocale(phone)
    const key = chosen ? chosenKey : adoptedKey
    setTimeout(() => attempt(forget(phoneThen, key, kept)), 10_000)
  } else if (kept) {
    setLocale(kept.slice(0, 2))
  } else if (!phone) {
    setLocale('en')
  }
  await attempt(fitLayout())
}

/**
 * The decision after a sign-up or sign-in: unless the user chose a language, the app takes over the
 * phone's. False when that turns the layout: `beforeRestart` was called and the app starts again.
 */
export async function setI18nConfigBasedOnUserLocale(beforeRestart: () => void): Promise<boolean> {
  const phone = phoneLanguage()
  if (await stored(chosenKey)) return true
  if (languageOf(currentLocale()) === phone || !allAppSupportedLanguages.includes(phone))
    return true

  const written = Promise.all([
    attempt(devicePreferences.set(adoptedKey, phone)),
    attempt(devicePreferences.set(phoneThenKey, phone)),
  ])
  setLocale(phone)
  if (layoutFits()) return true
  layoutDirection.force(!layoutDirection.isRtl())
  beforeRestart()
  setTimeout(() => void written.then(restartApp), 100)
  return false
}

/** Stores the user's own choice for the starts to come. If that fails, the earlier decision stands. */
export async function storeChosenLanguage(code: string): Promise<void> {
  const keys = [chosenKey, phoneThenKey, adoptedKey]
  const before = await Promise.all(keys.map(stored))
  try {
    await devicePreferences.set(chosenKey, code)
    await devicePreferences.set(phoneThenKey, phoneLanguage())
    await devicePreferences.clear(adoptedKey)
  } catch (error) {
    for (const [index, key] of keys.entries()) {
      const value = before[index]
      await attempt(value ? devicePreferences.set(key, value) : devicePreferences.clear(key))
    }
    throw error
  }
}

/** Restarts the app if the layout runs the other way than the current language. */
export async function turnLayoutToLanguage(): Promise<void> {
  if (layoutFits()) return
  layoutDirection.force(!layoutDirection.isRtl())
  await restartApp()
}

/** Lets a language chosen before the sign-up give way to the phone's. */
export async function clearPrevLocaleConfigAtRegistration(): Promise<void> {
  await attempt(devicePreferences.clear(phoneThenKey))
  await attempt(devicePreferences.clear(chosenKey))
}

export function setLocale(code: string): void {
  setCurrentLocale(code)
  if (isAndroid) layoutDirection.allowRtl(rtl_langs.includes(code))
}

function phoneLanguage(): string {
  return languageOf(deviceLocale.languages()[0] ?? '')
}

function languageOf(tag: string): string {
  return tag.slice(0, 2)
}

function layoutFits(): boolean {
  return layoutDirection.isRtl() === rtl_langs.includes(languageOf(currentLocale()))
}

/**
 * Neither system mirrors the app by itself for every phone that is set to Arabic. The layout turns
 * with a restart, tried once: a phone on which it doesn't help must not start for ever.
 */
async function fitLayout(): Promise<void> {
  const tried = await stored(triedDirectionKey)
  if (layoutFits()) {
    if (tried) await devicePreferences.clear(triedDirectionKey)
    return
  }
  layoutDirection.force(!layoutDirection.isRtl())
  if (tried) return
  await devicePreferences.set(triedDirectionKey, 'true')
  await restartApp()
}

/** Preferences that can't be read count as empty. */
async function stored(key: string): Promise<string> {
  return (await devicePreferences.get(key).catch(() => null)) ?? ''
}

/** Preferences that fail must never keep the app from starting, or a user from signing in. */
async function attempt(work: Promise<unknown>): Promise<void> {
  await work.catch(() => undefined)
}

/** Drops a decision that the phone's new language has overtaken, but never one made since. */
async function forget(phoneThen: string, key: string, language: string): Promise<void> {
  if ((await stored(phoneThenKey)) !== phoneThen) return
  if ((await stored(key)) === language) await devicePreferences.clear(key)
  await devicePreferences.clear(phoneThenKey)
}
