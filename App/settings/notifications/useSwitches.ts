/*
 * Joins the stored entries and the system's permission into the props of each switch. The
 * positions are read once and then live in state: a change shows immediately, is written
 * afterwards, and is read back from storage if writing fails. The permission is kept apart,
 * because it can change outside the app and locks the switches that govern alerts.
 */
import { type ComponentProps, useEffect, useState } from 'react'

import { type SwitchRow } from '#/components/selectors'
import { useReturnToFront } from '#/components/useReturnToFront'
import { t } from '#/i18n'
import { permissions } from '#/platform/permissions'
import { showFailureAlert } from '#/shell/failures'
import { checkNotificationPermission } from '#/shell/notifications'
import { report } from '#/shell/report'

import { readSwitch, storedSwitches, writeSwitch } from './switches'

type SwitchProps = Omit<ComponentProps<typeof SwitchRow>, 'label'>

const reportError = (error: unknown) => report(error, 'Notifications')

/**
 * A failed check counts as no permission. Without the catch the answer would stay undefined, and
 * the screen would go on loading.
 */
const mayNotify = () => checkNotificationPermission().catch(() => false)

/** Asked again whenever the user comes back, who may have been in the system's settings. */
function useNotificationPermission(): boolean | undefined {
  const [isGranted, setGranted] = useState<boolean>()
  useEffect(() => void mayNotify().then(setGranted), [])
  useReturnToFront(() => void mayNotify().then(setGranted))
  return isGranted
}

async function readPositions(): Promise<Record<string, boolean>> {
  const read = Object.entries(storedSwitches).map(
    async ([key, stored]) => [key, await readSwitch(stored)] as const,
  )
  return Object.fromEntries(await Promise.all(read))
}

/** Gives the switch of a row by its `Key`, once everything has been read. */
export function useSwitches(): ((key: string) => SwitchProps | undefined) | undefined {
  const isGranted = useNotificationPermission()
  const [positions, setPositions] = useState<Record<string, boolean>>()
  useEffect(() => void readPositions().then(setPositions), [])
  // Only undefined means "not read yet"; a permission of false is an answer.
  if (!positions || isGranted === undefined) return undefined

  return (key) => {
    if (key === 'Allow Notifications') {
      return {
        accessibilityLabel: t('accessibility_labels.allow_notifications'),
        isOn: isGranted,
        // The app can't flip this switch itself. It moves when the permission is asked again on
        // the user's return.
        onChange: () => void permissions.openSettings().catch(() => showFailureAlert()),
      }
    }
    if (key === 'Pump Session Timeout') {
      return {
        accessibilityLabel: t('accessibility_labels.pump_session_timeout'),
        isOn: isGranted,
        isLocked: true,
        onChange() {},
      }
    }
    const stored = storedSwitches[key]
    if (!stored) return undefined
    // Without the permission such a switch shows off, but its entry is left alone. One stored as
    // on shows on again as soon as the permission is granted.
    const isLocked = Boolean(stored.hasAlerts) && !isGranted
    const show = (isOn: boolean) => setPositions((before) => ({ ...before, [key]: isOn }))
    return {
      accessibilityLabel: t(stored.label),
      isOn: !isLocked && Boolean(positions[key]),
      isLocked,
      onChange(isOn) {
        show(isOn)
        // The position is read back, not just reversed, since a failure can come after the entry
        // was written: `writeSwitch` matches the alerts last.
        writeSwitch(stored, isOn).catch(async (error: unknown) => {
          reportError(error)
          show(await readSwitch(stored))
          showFailureAlert()
        })
      },
    }
  }
}
