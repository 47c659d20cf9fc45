/**
 * Lets the app's dialogs and the system's own views (photo picker, share sheet) take turns. iOS
 * drops a view that is presented while the dialogs' window comes or goes, and leaves that window
 * stuck if it opens or closes under such a view.
 */

/** A window that never reports back must not keep the user waiting. */
const longestChange = 600

let shownViews = 0
let windowChange = Promise.resolve()
let endWindowChange = () => {}

const listeners = new Set<() => void>()

function count(change: 1 | -1): void {
  shownViews += change
  listeners.forEach((listener) => listener())
}

/** Runs `present`, which settles when its view has closed, once the dialogs' window stands still. */
export async function presentSystemView<Result>(present: () => Promise<Result>): Promise<Result> {
  count(1)
  try {
    await windowChange
    return await present()
  } finally {
    count(-1)
  }
}

export function isSystemViewShown(): boolean {
  return shownViews > 0
}

export function onSystemViewChange(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** The dialogs' window begins to open or to close. */
export function dialogWindowChanges(): void {
  const endEarlierChange = endWindowChange
  windowChange = new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, longestChange)
    endWindowChange = () => {
      clearTimeout(timer)
      endEarlierChange()
      endWindowChange = () => {}
      resolve()
    }
  })
}

export function dialogWindowSettled(): void {
  endWindowChange()
}
