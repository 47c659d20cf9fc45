import { useEffect } from 'react'

import { AppActions } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

/**
 * For the screen that a widget or a launcher shortcut has opened: what was asked for is done, and
 * won't be done once more. `kind` is the word by which the request names the screen.
 */
export function useShortcutTaken(kind: string): void {
  const dispatch = useAppDispatch()
  const isPending = useAppSelector(({ app }) => Boolean(app.shortcutData?.type.includes(kind)))
  useEffect(() => {
    if (isPending) dispatch(AppActions.saveShortcutData(null))
  }, [isPending, dispatch])
}
