import { version } from '../../../package.json'

/** The version of the app that its news and its support know. */
export function getPackageVersion(): string {
  return version
}
