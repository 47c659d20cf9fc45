/** Services and characteristics of the pumps. The case of a UUID carries no meaning. */

const pairing = {
  LUNOVA_PUMP_SERVICE_UUID: '0000fee7-0000-1000-8000-00805f9b34fb',
  LUNOVA_PUMP_SERVICE_UUID_OLD: '2e0f0000-1893-474e-b1de-00001ade3e00',
  /** Pairing service of every pump outside the Calyra family; also its stored `pumpType`. */
  LUNOVA_KORVAS_SERICE_UUID_VERDANE: '2e0f0000-1893-474e-b1de-00001ade3e00',
  /** The same for the Calyra family. */
  LUNOVA_KORVAS_SERICE_UUID_PLIVA: 'ca710000-12e9-48cb-80d7-00001ade3e00',
  LUNOVA_KORVAS_CHARACTERISTIC_UUID: 'f6710100-9faf-4449-b99b-00001ade3e00',
  /**
   * One byte in hexadecimal digits, by which the app confirms the pairing. Only the makers of the
   * pumps know it, so the build is told; zero stands in for it where there is no real pump.
   */
  VERDANE_PAIRING_CONFIRMATION_MAGIC_NUMBER:
    process.env.EXPO_PUBLIC_PUMP_PAIRING_CONFIRMATION ?? '00',
} as const

/** Defined by the Bluetooth standard. */
const standardServices = {
  BATTERY_SERVICE_UUID: '0000180f-0000-1000-8000-00805f9b34fb',
  BATTERY_LEVEL_UUID: '00002a19-0000-1000-8000-00805f9b34fb',
  DEVICE_INFORMATION_SERVICE_UUID: '0000180a-0000-1000-8000-00805f9b34fb',
  MODEL_NUMBER_UUID: '00002a24-0000-1000-8000-00805f9b34fb',
  SERIAL_NUMBER_UUID: '00002a25-0000-1000-8000-00805f9b34fb',
  FIRMWARE_REVISION_UUID: '00002a26-0000-1000-8000-00805f9b34fb',
  HARDWARE_REVISION_UUID: '00002a27-0000-1000-8000-00805f9b34fb',
  SOFTWARE_REVISION_UUID: '00002a28-0000-1000-8000-00805f9b34fb',
  MANUFACTURER_NAME_UUID: '00002a29-0000-1000-8000-00805f9b34fb',
} as const

/** Pumps with one characteristic for each value. */
const olderFamily = {
  ACTIVE_SESSION_SERVICE_UUID: '6B180000-9FAF-4449-B99B-00001ADE3E00',
  ACTIVE_SESSION_RECORD_INDEX_UUID: '6B180800-9FAF-4449-B99B-00001ADE3E00',
  ACTIVE_SESSION_CURRENT_TIMER_CHARACTERISTIC_UUID: '6b180100-9faf-4449-b99b-00001ade3e00',
  ACTIVE_SESSION_PUMP_LEVEL_CHARACTERISTIC_UUID: '6b180200-9faf-4449-b99b-00001ade3e00',
  ACTIVE_SESSION_RHYTHEM_LEVEL_CHARACTERISTIC_UUID: '6b180300-9faf-4449-b99b-00001ade3e00',
  ACTIVE_SESSION_PHASE_LEVEL_CHARACTERISTIC_UUID: '6b180400-9faf-4449-b99b-00001ade3e00',
  ACTIVE_SESSION_GOAL_TIME_CHARACTERISTIC_UUID: '6b180600-9faf-4449-b99b-00001ade3e00',
  DEVICE_STATE_SERVICE_UUID: '90700000-9faf-4449-b99b-00001ade3e00',
  DEVICE_SESSION_STATE_CHARACTERISTIC_UUID: '90700200-9faf-4449-b99b-00001ade3e00',
  DEVICE_ALERT_STATE_CHARACTERISTIC_UUID: '90700300-9faf-4449-b99b-00001ade3e00',
  POWER_SERVICE_UUID: '7ee20000-9faf-4449-b99b-00001ade3e00',
  POWER_CONNECTED_CHARACTERISTIC_UUID: '7ee20200-9faf-4449-b99b-00001ade3e00',
  TIME_SERVICE_UUID: 'BCD30000-9FAF-4449-B99B-00001ADE3E00',
  TIME_CHARACTERISTICS_UUID: 'BCD30100-9FAF-4449-B99B-00001ADE3E00',
  TOTAL_TIME_CHARACTERISTICS_UUID: 'BCD30200-9FAF-4449-B99B-00001ADE3E00',
  SESSION_HISTORY_SERVICE_UUID: '4ed10000-9faf-4449-b99b-00001ade3e00',
  RACP_CHARACTERISTIC_UUID: '4ed10100-9faf-4449-b99b-00001ade3e00',
  SESSION_HISTORY_RECORDS_CHARACTERISTIC_UUID: '4ed10200-9faf-4449-b99b-00001ade3e00',
} as const

/** Pumps that take commands and answer in frames. */
const newerFamily = {
  SERVICE_LUNOVA_DEVICE_COMMUNICATION: '00000000-ad0f-4013-9374-00001ade3e00',
  CHARACTERISTIC_LDC_DOWNSTREAM: '00000002-ad0f-4013-9374-00001ade3e00',
  CHARACTERISTIC_LDC_UPSTREAM: '00000003-ad0f-4013-9374-00001ade3e00',
  /**
   * The access frame opens every link. Like the pairing confirmation, its values are told to the build:
   * four bytes in hexadecimal digits, the text that follows the pump's address in the MD5 digest, and for
   * each of the frame's other 16 bytes one digit that names its place in that digest.
   */
  PUMP_ACCESS_HEADER: process.env.EXPO_PUBLIC_PUMP_ACCESS_HEADER ?? '00000000',
  PUMP_ACCESS_SUFFIX: process.env.EXPO_PUBLIC_PUMP_ACCESS_SUFFIX ?? '',
  PUMP_ACCESS_ORDER: process.env.EXPO_PUBLIC_PUMP_ACCESS_ORDER ?? '0123456789abcdef',
  /** Asks for the last recorded session. */
  PUMP_OPERATOR_LAST_RECORD_PLIVA: [0x83, 0x10, 0x01, 0x06, 0x00, 0x00],
} as const

/** Seconds of a session after which the mother is warned that it has gone on for long. */
const sessionWarnings = {
  INITIAL_WARNING_TIME: 2100,
  FINAL_WARNING_TIME: 3600,
} as const

export const pumpIdentifiers = {
  ...pairing,
  ...standardServices,
  ...olderFamily,
  ...newerFamily,
  ...sessionWarnings,
} as const
