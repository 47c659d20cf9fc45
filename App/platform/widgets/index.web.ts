import { type Widgets } from './types'

export type * from './types'

/** A browser has neither screen. The development panel lists the records that the widgets get. */
export const widgets: Widgets = {
  register() {},
  async showHome() {},
  async showLockScreen() {},
}
