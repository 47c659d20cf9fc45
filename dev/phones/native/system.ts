/** What the system tells about the phone, and the other apps that it opens. */
import { createHash, randomFillSync, randomUUID } from 'node:crypto'

import { expo as appConfig } from '../../../app.json'
import { expoModule, type Play } from './played'

/**
 * The manifest is an object on iOS and JSON text on Android, and is settled at installation. The
 * zone and the link are read from the device at each call.
 */
export const system: Play = ({ os, links, zone }) => [
  expoModule('expo-constants', 'ExponentConstants', {
    manifest: os === 'ios' ? appConfig : JSON.stringify(appConfig),
    executionEnvironment: 'bare',
  }),
  expoModule('expo-application', 'ExpoApplication'),
  expoModule('expo-device', 'ExpoDevice', { osName: os, osVersion: '18', modelName: 'Played' }),
  expoModule('expo-localization', 'ExpoLocalization', {
    getLocales: () => [{ languageTag: 'en-US' }],
    getCalendars: () => [{ timeZone: zone.name, uses24hourClock: true }],
  }),
  expoModule('expo-crypto', 'ExpoCrypto', {
    // Fills the app's own array in place and returns that same array.
    getRandomValues: (bytes: Uint8Array) => randomFillSync(bytes),
    randomUUID: () => randomUUID(),
    // `kind` has to be a digest that Node knows; for any other the promise rejects. The text is
    // hashed as UTF-8.
    digestStringAsync: async (
      kind: string,
      text: string,
      options: { encoding: 'hex' | 'base64' },
    ) => createHash(kind).update(text).digest(options.encoding),
  }),
  expoModule('expo-crypto', 'ExpoCryptoAES', { EncryptionKey: class {}, SealedData: class {} }),
  expoModule('last-crash', 'LastCrash', { take: async () => null }),
  expoModule('expo-linking', 'ExpoLinking', {
    // Asking doesn't use the link up: it is returned again until `clearInitialURL` is called.
    getLinkingURL: () => links.latest,
    // Clears it on the hardware, so it stays gone when the app starts again.
    clearInitialURL: () => void (links.latest = null),
  }),
  expoModule('expo-intent-launcher', 'ExpoIntentLauncher'),
  expoModule('expo-mail-composer', 'ExpoMailComposer'),
  expoModule('expo-store-review', 'ExpoStoreReview'),
]
