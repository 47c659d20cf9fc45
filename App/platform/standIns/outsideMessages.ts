/** What the app in the browser and the panel "/dev/outside" agree on. */

export const channelName = 'outside'

/** What can start the app. The panel leaves it in the browser's storage. */
export type Starter = 'link' | 'shortcut'

export const startKey = (starter: Starter) => `outside:start:${starter}`

/** The panel sends `{ sender, text }`. The last two are the panel's own requests. */
export type Sender =
  Starter | 'file' | 'widget' | 'voice' | 'watch' | 'watchInBackground' | 'hello' | 'restart'

/** A record that the app has sent out, as JSON. */
export interface Received {
  receiver: 'widget' | 'watch' | 'launcher'
  text: string
  at: number
}
