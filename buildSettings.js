/** The settings of a phone build, as environment variables. README.md tells what each of them is. */
const { BlockList, isIP } = require('node:net')
const { URL } = require('node:url')

const families = { 4: 'ipv4', 6: 'ipv6' }
const localNetwork = new BlockList()
for (const range of [
  '10.0.0.0/8',
  '127.0.0.0/8',
  '169.254.0.0/16',
  '172.16.0.0/12',
  '192.168.0.0/16',
  '::1/128',
  'fc00::/7',
  'fe80::/10',
]) {
  const [address, prefix] = range.split('/')
  localNetwork.addSubnet(address, Number(prefix), families[isIP(address)])
}

function isNearby(address) {
  if (!URL.canParse(address)) return false
  const host = new URL(address).hostname.replace(/[[\]]/g, '')
  const family = families[isIP(host)]
  if (family) return localNetwork.check(host, family)
  return host === 'localhost' || host.endsWith('.local')
}

const link = {
  rule: 'may begin with http:// only for localhost, a .local name or an address in the local network',
  allows: (text) => !/^\s*http:/i.test(text) || isNearby(text),
}
const webAddress = {
  rule: `has to be a whole address with https://, and ${link.rule}`,
  allows: (text) => /^https?:\/\//i.test(text) && URL.canParse(text) && link.allows(text),
}
const scheme = {
  rule: `has to be the app's own scheme, such as "Talvessa", without blanks, and not a whole address`,
  allows: (text) => !/[:/\s]|^https?$/i.test(text),
}
const wholeNumber = {
  rule: 'has to be a whole number from 1 on',
  allows: (text) => /^[1-9]\d*$/.test(text),
}
const hexadecimal = (digits) => ({
  rule: `has to have ${digits} hexadecimal digits`,
  allows: (text) => new RegExp(`^[\\da-f]{${digits}}$`, 'i').test(text),
})
const anyText = { allows: () => true }

/** What each may be, and what doesn't work without it. */
const settings = {
  EXPO_PUBLIC_BASE_URL: [webAddress, "bundling a phone's script"],
  EXPO_PUBLIC_SIGN_IN_SCHEME: [scheme, 'writing the native projects'],
  EXPO_PUBLIC_VALIDATE_ADDRESS_URL: [link, 'nothing, if the server has "validate-address"'],
  EXPO_PUBLIC_RESET_PASSWORD_REPLY_URL: [link, 'nothing, if the server has "password/reply/"'],
  EXPO_PUBLIC_CAREGIVER_INVITE_LINK: [link, "the link in a caregiver's invitation"],
  EXPO_PUBLIC_APP_DOWNLOAD_LINK: [link, 'the link of "Share App"'],
  EXPO_PUBLIC_ARTICLE_SHARE_APP_LINK: [link, 'the link to the app in a shared article'],
  EXPO_PUBLIC_WEB_SITE_URL: [webAddress, "links of the maker's web site that open the app"],
  EXPO_PUBLIC_TECHNICAL_SUPPORT_EMAIL: [anyText, 'mail to the support'],
  EXPO_PUBLIC_PUMP_PAIRING_CONFIRMATION: [hexadecimal(2), 'pairing real pumps'],
  EXPO_PUBLIC_PUMP_ACCESS_HEADER: [hexadecimal(8), 'real pumps of the newer family'],
  EXPO_PUBLIC_PUMP_ACCESS_SUFFIX: [anyText, 'real pumps of the newer family'],
  EXPO_PUBLIC_PUMP_ACCESS_ORDER: [hexadecimal(16), 'real pumps of the newer family'],
  EXPO_PUBLIC_APP_STORE_URL: [link, "the update prompt's way to the app's page on an iPhone"],
  EXPO_PUBLIC_PLAY_STORE_URL: [link, "the update prompt's way to the app's page on Android"],
  EXPO_PUBLIC_GLIMRA_APP_STORE_URL: [link, "the way to Glimra's store page on an iPhone"],
  EXPO_PUBLIC_GLIMRA_PLAY_STORE_URL: [link, "the way to Glimra's store page on Android"],
  BUILD_NUMBER: [wholeNumber, 'giving a store a second package'],
  ORG_GRADLE_PROJECT_uploadKeystore: [anyText, 'giving the Play Store a package'],
  ORG_GRADLE_PROJECT_uploadKeystorePassword: [anyText, 'giving the Play Store a package'],
  ORG_GRADLE_PROJECT_uploadKey: [anyText, 'giving the Play Store a package'],
  ORG_GRADLE_PROJECT_uploadKeyPassword: [anyText, 'giving the Play Store a package'],
}

/** For where a phone's build begins. The app, a browser's build and the tests refuse nothing. */
function refuseWrongSettings(needed) {
  // A shell takes the first half of a Windows line end for a part of the value.
  if (Object.keys(settings).some((name) => process.env[name]?.endsWith('\r'))) {
    throw new Error('The file with the settings has Windows line ends: save it with those of Unix.')
  }
  const faults = Object.entries(settings)
    .filter(([name, [{ allows }]]) => process.env[name] && !allows(process.env[name]))
    .map(([name, [{ rule }]]) => `${name} ${rule}.`)
  if (!process.env[needed]) {
    faults.push(`${needed} is missing. README.md says what it is, docs/phone.env has a local one.`)
  }
  if (faults.length > 0) throw new Error(faults.join('\n'))
}

function unsetSettings() {
  return Object.entries(settings)
    .filter(([name]) => !process.env[name])
    .map(([name, [, use]]) => `${name}: ${use}`)
}

module.exports = { refuseWrongSettings, unsetSettings }
