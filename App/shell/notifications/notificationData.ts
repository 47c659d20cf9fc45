import { isRecord } from '#/storage/isRecord'

/** Where the press on one of the app's notifications leads. */
export interface ScreenTarget {
  /** Route name. */
  screen: 'ReminderScreen' | 'FreezerTrackingScreen'
  /** Reminders only. */
  reminderType?: string
}

/** What every scheduled notification carries. */
export interface NotificationData {
  id: string
  screen: ScreenTarget
}

/** Nothing for data without a target that this version of the app knows. */
export function readScreenTarget(data: unknown): ScreenTarget | undefined {
  const target = isRecord(data) ? data.screen : undefined
  if (!isRecord(target)) return undefined
  const { screen, reminderType } = target
  if (screen !== 'ReminderScreen' && screen !== 'FreezerTrackingScreen') return undefined
  return { screen, ...(typeof reminderType === 'string' && { reminderType }) }
}
