/**
 * The system may end the app while the user takes a photo. The next start opens the screen that asked
 * for it, and gives it the photo:
 *
 *     nappy screen ── camera ── (the app is ended) ── photo ── dashboard ── nappy screen with the photo
 */
import { useEffect, useEffectEvent } from 'react'

import { photoPicker, type PickedPicture } from '#/platform/photoPicker'
import { NavigationService } from '#/shell/navigation'
import { report } from '#/shell/report'

/** For this one visit of the screen: opened later, it is about something else. */
let waiting: { visit: string | undefined; photo: PickedPicture } | undefined

const visitInFront = () => NavigationService.getNavigator()?.getCurrentRoute()?.key

/** A screen that edits a record has to be told which. */
const editsRecord = /^Edit|InfoScreen$/

/** A new entry's parameters can be commands. These say whether a pump or the stopwatch times a session. */
const harmless = ['isFrom', 'pumpName']

/** How the screen in front can be opened again, as the text that `takeInterrupted` gives back. */
export function askerInFront(): string {
  const { name = '', params } = NavigationService.getNavigator()?.getCurrentRoute() ?? {}
  const kept = Object.entries(params ?? {}).filter(
    ([key]) => editsRecord.test(name) || harmless.includes(key),
  )
  return JSON.stringify({ name, params: kept.length ? Object.fromEntries(kept) : undefined })
}

/** Once the first screen shows. */
export async function returnToInterruptedPhoto(): Promise<void> {
  try {
    const interrupted = await photoPicker.takeInterrupted()
    if (!interrupted) return
    const { name, params } = JSON.parse(interrupted.asker)
    NavigationService.navigate(name, params)
    waiting = { visit: visitInFront(), photo: interrupted.photo }
  } catch (error) {
    report(error, 'InterruptedPhoto')
  }
}

/** For whatever takes a photo on a screen. */
export function useInterruptedPhoto(onPick: (photo: PickedPicture) => void): void {
  const take = useEffectEvent(onPick)
  useEffect(() => {
    if (!waiting || waiting.visit !== visitInFront()) return
    take(waiting.photo)
    waiting = undefined
  }, [])
}
