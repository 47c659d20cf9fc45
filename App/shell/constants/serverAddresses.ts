/**
 * The addresses a build is made for, from the environment it is built in. Without them the app asks
 * the development server that served it, which a browser reaches by the bare path.
 */
function asFolder(address: string): string {
  return address.endsWith('/') ? address : `${address}/`
}

// Written out in full because the bundler replaces exactly these expressions.
export const serverAddresses = {
  BASE_URL: asFolder(process.env.EXPO_PUBLIC_BASE_URL ?? '/api/'),
  VALIDATE_ADDRESS_URL: process.env.EXPO_PUBLIC_VALIDATE_ADDRESS_URL ?? '/api/validate-address',
} as const
