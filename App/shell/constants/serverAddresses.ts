/**
 * The addresses a build is made for, from the environment it is built in. Without them the app asks
 * the development server that served it, which a browser reaches by the bare path.
 */
function asFolder(address: string): string {
  return address.endsWith('/') ? address : `${address}/`
}

// Written out in full because the bundler replaces exactly these expressions.
const base = asFolder(process.env.EXPO_PUBLIC_BASE_URL ?? '/api/')

export const serverAddresses = {
  BASE_URL: base,
  VALIDATE_ADDRESS_URL: process.env.EXPO_PUBLIC_VALIDATE_ADDRESS_URL ?? `${base}validate-address`,
  /** The short link to the app that ends a caregiver's invitation. */
  CAREGIVER_INVITE_LINK:
    process.env.EXPO_PUBLIC_CAREGIVER_INVITE_LINK ?? 'https://www.lunova.example/app',
  /** The short link to the app's download page, which "Share App" hands on. */
  APP_DOWNLOAD_LINK:
    process.env.EXPO_PUBLIC_APP_DOWNLOAD_LINK ?? 'https://www.lunova.example/download',
  /** The short link to the app's download page in the text of a shared article. */
  ARTICLE_SHARE_APP_LINK:
    process.env.EXPO_PUBLIC_ARTICLE_SHARE_APP_LINK ?? 'https://www.lunova.example/read',
  /** A link that begins with the address of the maker's web site is an attribution link. */
  WEB_SITE_URL: asFolder(process.env.EXPO_PUBLIC_WEB_SITE_URL ?? 'https://www.lunova.example'),
  /** Receives the mail that the help menu begins. */
  TECHNICAL_SUPPORT_EMAIL:
    process.env.EXPO_PUBLIC_TECHNICAL_SUPPORT_EMAIL ?? 'app-support@lunova.example',
  /** Where the identity provider's password reset ends. */
  RESET_PASSWORD_REPLY_URL: asFolder(
    process.env.EXPO_PUBLIC_RESET_PASSWORD_REPLY_URL ?? `${base}password/reply`,
  ),
} as const
