import { useEffect, useEffectEvent } from 'react'

import { AppActions, type ShortcutAction } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

/**
 * For the screen that a widget or a launcher shortcut has opened: what was asked for is done, and
 * won't be done once more. `kind` is the word by which the request names the screen; `perform` is for
 * a request that asks for more than the screen.
 */
export function useShortcutTaken(kind: string, perform?: (action: ShortcutAction) => void): void {
  const dispatch = useAppDispatch()
  const pending = useAppSelector(({ app }) =>
    app.shortcutData?.type.includes(kind) ? app.shortcutData : null,
  )
  const take = useEffectEvent((action: ShortcutAction) => {
    dispatch(AppActions.saveShortcutData(null))
    perform?.(action)
  })
  useEffect(() => {
    if (pending) take(pending)
  }, [pending])
}
