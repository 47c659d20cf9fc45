/**
 * The app's end of the line to the panel "/dev/outside", which in the browser stands in for launcher,
 * widget, voice assistant and watch. The line is the browser's own, so it works offline.
 */
import { now } from '#/platform/clock'
import { os } from '#/platform/os'

import { channelName, type Received, type Sender, startKey, type Starter } from './outsideMessages'

/** A panel that opens later is shown so many of the latest records. */
const mostKept = 200

const channel = new BroadcastChannel(channelName)
const received: Received[] = []

/** Hears what the panel sends in the name of `sender`. Returns the function that ends it. */
export function onPanelMessage(sender: Sender, listener: (text: string) => void): () => void {
  const hear = ({ data }: MessageEvent) => data.sender === sender && listener(data.text)
  channel.addEventListener('message', hear)
  return () => channel.removeEventListener('message', hear)
}

export function showOnPanel(receiver: Received['receiver'], record: unknown): void {
  const entry = { receiver, text: JSON.stringify(record), at: now() }
  if (received.push(entry) > mostKept) received.shift()
  channel.postMessage({ received: entry })
}

/** The link or the shortcut with which the panel has started the app. It is given out once. */
export function takeStart(starter: Starter): string | null {
  const text = localStorage.getItem(startKey(starter))
  localStorage.removeItem(startKey(starter))
  return text
}

/** What was typed into the panel, as the record that it spells. Any other text stays as it is. */
export function recordIn(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

const greet = () => channel.postMessage({ app: { os, received } })

onPanelMessage('hello', greet)
onPanelMessage('restart', () => location.reload())
window.addEventListener('pagehide', () => channel.postMessage({ hasEnded: true }))
greet()
