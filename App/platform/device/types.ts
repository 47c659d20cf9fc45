/** What kind of phone this is. A text is empty where the system doesn't tell. */
export interface DeviceInfo {
  os: string
  osVersion: string
  model: string
}
