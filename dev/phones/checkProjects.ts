/**
 * Reads the native projects and bytecode that `npm run test:phones` has written. A plugin that no
 * longer finds its place in a new template may say nothing, and the fault would show only on a phone.
 */
import { execFileSync } from 'node:child_process'
import { existsSync, readFileSync } from 'node:fs'

import { outcomeAttribute } from '../address/opening'
import { bytecodeFile, systems } from './Bundle'

/**
 * Paths are relative, so the script has to run in the project's root. A missing file throws and
 * ends the run before any promise is reported; where absence is itself an answer, the promises use
 * `existsSync`.
 */
const read = (file: string) => readFileSync(file, 'utf8')

const autolinking = ['expo-modules-autolinking', 'react-native-config', '--platform', 'android']
/**
 * The packages that autolinking finds for Android, kept as raw JSON text because the promises only
 * search it for names. A command that fails throws here.
 */
const androidPackages = execFileSync('npx', [...autolinking, '--json'], { encoding: 'utf8' })

const android = 'android/app/src/main'
/**
 * This is the project's own manifest, before Gradle merges in those of the libraries. That is why
 * the promises can look for `tools:node="remove"`, an instruction to the merger.
 */
const manifest = read(`${android}/AndroidManifest.xml`)
const mainActivity = read(`${android}/java/com/lunova/talvessa/MainActivity.kt`)
const androidLanguages = read(`${android}/res/xml/locales_config.xml`)
const appDelegate = read('ios/RidareDizivi/AppDelegate.swift')
const infoPlist = read('ios/RidareDizivi/Info.plist')
/**
 * The list up to the first closing array tag, across lines. Without the key it is empty, so no
 * language is found in it and the promise about languages fails instead of the script.
 */
const iosLanguages = /CFBundleLocalizations<\/key>(.*?)<\/array>/s.exec(infoPlist)?.[1] ?? ''

const widgetExtension = 'ios/ExpoWidgetsTarget'
/**
 * Read from the source by its spelling, so an icon has to be written as `icon: 'name'` with single
 * quotes. The promise about pictures also demands that the list isn't empty, as `every` would be
 * true of an empty one.
 */
const shortcutIcons = [...read('App/shell/shortcuts.ts').matchAll(/icon: '(\w+)'/g)].map(
  ([, name]) => name,
)

/**
 * Bytecode is binary, and decoding it as UTF-8 spoils many bytes, but plain ASCII names survive
 * and can be searched for.
 */
const bundles = systems.map((os) => read(bytecodeFile(os)))
/**
 * True if either system's bundle has the text, so `!isBundled` means that neither has it. A
 * promise that both must have something uses `bundles.every` instead, as the one about the widget
 * does.
 */
const isBundled = (text: string) => bundles.some((bundle) => bundle.includes(text))

// Read as text: both modules need React Native to run.
const rootComponent = /const rootComponent = '(\w+)'/.exec(read('index.ts'))?.[1]
/**
 * The codes as the native projects write them: `no` becomes `nb`, so the promises look for `>nb<`
 * in the iOS list, `"nb"` in Android's and the folder `nb.lproj`.
 */
const languages = [...read('App/i18n/languagesList.ts').matchAll(/countryCode: '(\w+)'/g)].map(
  // Phones call Norwegian "nb".
  ([, code]) => (code === 'no' ? 'nb' : code),
)

/**
 * Each key is the sentence that is printed when its value is false, so it must say what should
 * hold. All values are worked out while the object is built. Where a promise is that something is
 * absent from the bytecode, it is worth pairing it with a text that must be there: finding the
 * root component shows that the search works at all.
 */
const promises: Record<string, boolean> = {
  'Android starts the root component that index.ts registers': mainActivity.includes(
    `getMainComponentName(): String = "${rootComponent}"`,
  ),
  'an activity that Android restores forgets what it was started with':
    /if \(savedInstanceState != null \|\| isFromHistory\) \{\s*setIntent\(.*?super\.onCreate\(/s.test(
      mainActivity,
    ),
  'a larger font or display loses nothing that is being typed on Android':
    /configChanges="[^"]*\|fontScale\|density"/.test(manifest),
  'a sign-in finds its way back to the app on Android, whatever the case of its scheme': [
    'LunovaSignIn',
    'lunovasignin',
  ].every((scheme) => manifest.includes(`android:scheme="${scheme}"`)),
  'iOS starts the root component that index.ts registers': appDelegate.includes(
    `let reactNativeFactoryModuleName = "${rootComponent}"`,
  ),
  'no address opens a route on a phone':
    isBundled(`${rootComponent}`) && !isBundled(outcomeAttribute),
  'a phone logs no push message': !isBundled('setBackgroundMessageHandler'),
  'iOS starts by scenes':
    infoPlist.includes('UIApplicationSceneManifest') &&
    appDelegate.includes('ExpoReactNativeFactoryProvider') &&
    !appDelegate.includes('startReactNative'),
  'both systems know every language of the app':
    languages.length > 0 &&
    languages.every(
      (code) => iosLanguages.includes(`>${code}<`) && androidLanguages.includes(`"${code}"`),
    ),
  'iOS gives its reasons for each permission in every language': languages.every((code) => {
    // Each language needs its own folder. One without this file ends the script with an error that
    // names the path.
    const translated = read(`ios/RidareDizivi/Supporting/${code}.lproj/InfoPlist.strings`)
    // Checks that the key of each permission in `Info.plist` also stands in the translated file,
    // not what its text says. If the list has no such key, `match` gives null and the promise
    // counts as broken.
    return infoPlist.match(/NS\w+UsageDescription/g)?.every((key) => translated.includes(key))
  }),
  "an iPhone's backup holds the key-value store":
    /RCTAsyncStorageExcludeFromBackup<\/key>\s*<false\/>/.test(infoPlist),
  'an iPhone in the pocket keeps hearing the pump':
    /UIBackgroundModes<\/key>\s*<array>(?:(?!<\/array>).)*bluetooth-central/s.test(infoPlist),
  'both systems have the home-screen widget that the app draws':
    manifest.includes('.widget.LatestEntries"') &&
    read(`${widgetExtension}/index.swift`).includes('LatestEntries()') &&
    bundles.every((bundle) => bundle.includes('LatestEntries')),
  "a tap on Android's widget reaches no other app": read(
    `${android}/java/com/lunova/talvessa/widget/LatestEntries.java`,
  ).includes('setPackage(getPackageName())'),
  "no other app gets the picture of Android's widget":
    /RNWidgetImageProvider" tools:node="remove"/.test(manifest) &&
    read('modules/privacy/android/src/main/AndroidManifest.xml').includes('WidgetPictures"'),
  'a page in the app gets no camera on Android': androidPackages.includes('new WebPagesPackage()'),
  "Android is built without the library for Apple's watch, whose half for it doesn't compile":
    !androidPackages.includes('react-native-watch-connectivity'),
  "Android 12 and newer aren't asked for the location": ['COARSE', 'FINE'].every(
    (kind) =>
      manifest.includes(`ACCESS_${kind}_LOCATION" android:maxSdkVersion="30"`) &&
      manifest.includes(`ACCESS_${kind}_LOCATION" tools:node="remove"`),
  ),
  'an Android release can be signed with another key than that of development':
    /\brelease \{(?:(?!\}).)*signingConfigs\.release/s.test(read('android/app/build.gradle')),
  'an iPhone wakes the app only for the pump and for messages':
    /UIBackgroundModes<\/key>(?:(?!<\/array>).)*/s.exec(infoPlist)?.[0].includes('fetch') === false,
  "the iPhone's privacy manifest names what leaves the phone": read(
    'ios/RidareDizivi/PrivacyInfo.xcprivacy',
  ).includes('NSPrivacyCollectedDataTypeHealth'),
  "the iPhone's widget has a privacy manifest beside the app's":
    existsSync(`${widgetExtension}/PrivacyInfo.xcprivacy`) &&
    /(isa = PBXResourcesBuildPhase.*?PrivacyInfo\.xcprivacy in Resources.*?){2}/s.test(
      read('ios/RidareDizivi.xcodeproj/project.pbxproj'),
    ),
  "an iPhone's lock screen can show a stopwatch":
    /NSSupportsLiveActivities<\/key>\s*<true\/>/.test(infoPlist) &&
    read(`${widgetExtension}/index.swift`).includes('WidgetLiveActivity()'),
  "the iOS widget is in the app's group": [
    'ios/RidareDizivi/RidareDizivi.entitlements',
    `${widgetExtension}/ExpoWidgetsTarget.entitlements`,
  ].every((file) => read(file).includes('>group.com.lunova.talvessa<')),
  'both systems have the picture of each launcher shortcut':
    shortcutIcons.length > 0 &&
    shortcutIcons.every(
      (name) =>
        existsSync(`${android}/res/mipmap-anydpi-v26/${name}.xml`) &&
        existsSync(`ios/RidareDizivi/Images.xcassets/${name}.imageset`),
    ),
  'Android has a notification icon': manifest.includes('@drawable/notification_icon'),
  "Android doesn't ask to read all photos: the system's picker needs no permission":
    /READ_MEDIA_IMAGES"[^>]*tools:node="remove"/.test(manifest),
}

/**
 * Collects every broken promise rather than stopping at the first, so one run shows them all.
 */
const broken = Object.keys(promises).filter((promise) => !promises[promise])
for (const promise of broken) console.error(`No longer true of the phone builds: ${promise}`)
// Setting the code instead of exiting lets Node finish writing the messages. With 1, a chain of
// npm commands stops here.
process.exitCode = broken.length > 0 ? 1 : 0
