const standardUuid = /^0000([0-9a-f]{4})-0000-1000-8000-00805f9b34fb$/

/**
 * The one spelling of a UUID: lower case, and four digits for those of the Bluetooth standard.
 * Android reports UUIDs long and in lower case, iOS in upper case and short where it can.
 */
export function plainUuid(uuid: string): string {
  return uuid.toLowerCase().replace(standardUuid, '$1')
}
