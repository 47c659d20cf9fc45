/* global __dirname */
const { readdirSync } = require('node:fs')
const { join, parse } = require('node:path')

const folder = 'App/i18n/system'

/** Links that begin with the site's address open the app, once the site confirms that they may. */
function claimsOf(webSite) {
  if (!URL.canParse(webSite)) return {}
  const { hostname, pathname } = new URL(webSite)
  const data = { scheme: 'https', host: hostname, pathPrefix: pathname.replace(/\/?$/, '/') }
  return {
    ios: { associatedDomains: [`applinks:${hostname}`] },
    android: {
      intentFilters: [
        { action: 'VIEW', autoVerify: true, category: ['BROWSABLE', 'DEFAULT'], data: [data] },
      ],
    },
  }
}

/** What the maker's server gets to know of a user, in Apple's words, and what for. */
const collected = {
  AppFunctionality: [
    'Name',
    'EmailAddress',
    'UserID',
    'Health',
    // Such as a date of birth that is still to come.
    'SensitiveInfo',
    'PhotosorVideos',
    'OtherUserContent',
    'CustomerSupport',
  ],
  DeveloperAdvertising: ['EmailAddress', 'PhoneNumber', 'PhysicalAddress'],
}

const collectedTypes = Object.entries(collected).flatMap(([purpose, kinds]) =>
  kinds.map((kind) => ({
    NSPrivacyCollectedDataType: `NSPrivacyCollectedDataType${kind}`,
    NSPrivacyCollectedDataTypeLinked: true,
    NSPrivacyCollectedDataTypeTracking: false,
    NSPrivacyCollectedDataTypePurposes: [`NSPrivacyCollectedDataTypePurpose${purpose}`],
  })),
)

/**
 * `app.json`, with the links of the maker's web site, the number of the build, what the privacy
 * manifest says, and the usage texts that iOS shows in every language that has a file of them.
 */
module.exports = ({ config }) => {
  const claims = claimsOf(process.env.EXPO_PUBLIC_WEB_SITE_URL)
  const buildNumber = process.env.BUILD_NUMBER || '1'
  return {
    ...config,
    ios: {
      ...config.ios,
      ...claims.ios,
      buildNumber,
      privacyManifests: {
        ...config.ios.privacyManifests,
        NSPrivacyCollectedDataTypes: collectedTypes,
      },
    },
    android: { ...config.android, ...claims.android, versionCode: Number(buildNumber) },
    locales: Object.fromEntries(
      readdirSync(join(__dirname, folder)).map((file) => [parse(file).name, `./${folder}/${file}`]),
    ),
  }
}
