import { useLayoutEffect, useState, useSyncExternalStore } from 'react'

import { isIos } from '#/platform/os'
import {
  dialogWindowChanges,
  dialogWindowSettled,
  isSystemViewShown,
  onSystemViewChange,
} from '#/platform/systemViews'

/** Whether the `Modal` is open. On iOS it stays as it is while a view of the system is shown. */
export function useDialogWindow(hasDialogs: boolean) {
  const mustStay = useSyncExternalStore(onSystemViewChange, isSystemViewShown) && isIos
  const [isOpen, setOpen] = useState(false)
  if (isOpen !== hasDialogs && !mustStay) setOpen(hasDialogs)

  useLayoutEffect(() => {
    if (!isOpen || !isIos) return
    dialogWindowChanges()
    return dialogWindowChanges
  }, [isOpen])

  return { isOpen, onSettled: dialogWindowSettled }
}
