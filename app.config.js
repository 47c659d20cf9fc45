/* global __dirname */
const { readdirSync } = require('node:fs')
const { join, parse } = require('node:path')

const folder = 'App/i18n/system'

/** Links that begin with the site's address open the app, once the site confirms that they may. */
function claimsOf(webSite) {
  if (!webSite) return {}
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

/**
 * `app.json`, with the links of the maker's web site, and the usage texts that iOS shows in every
 * language that has a file of them.
 */
module.exports = ({ config }) => {
  const claims = claimsOf(process.env.EXPO_PUBLIC_WEB_SITE_URL)
  return {
    ...config,
    ios: { ...config.ios, ...claims.ios },
    android: { ...config.android, ...claims.android },
    locales: Object.fromEntries(
      readdirSync(join(__dirname, folder)).map((file) => [parse(file).name, `./${folder}/${file}`]),
    ),
  }
}
