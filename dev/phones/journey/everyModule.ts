import { type Phone } from '../Phone'

const leftOut = [
  // It has files for the other system and for development, and names each lazily for that reason.
  'node_modules/react-native/',
  // It runs only by way of the global that it defines.
  'node_modules/@ungap/structured-clone/',
]

/**
 * A module runs only when something of it is used, so one that throws, or a library that demands a
 * missing native module, could otherwise wait for some rare press.
 */
export function runEveryModule(phone: Phone): void {
  for (const file of phone.bundle.modules.keys()) {
    if (leftOut.some((folder) => file.startsWith(folder))) continue
    try {
      phone.load(file)
    } catch (error) {
      phone.fault(error)
    }
  }
}
