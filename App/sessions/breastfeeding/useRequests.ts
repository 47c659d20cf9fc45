import { useEffect, useEffectEvent } from 'react'
import { useStore } from 'react-redux'

import { AppActions } from '#/state/app'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

import { type Opening, openingActions, widgetRequest } from './requests'

/** Does what the opening of the screen and the commands from outside ask for, each once. */
export function useRequests(opening: Opening | undefined, save: () => void): void {
  const store = useStore<RootState>()
  const command = useAppSelector(({ app }) => app.shortcutData)
  const saveNow = useEffectEvent(save)

  // Before the opening: a command that came with it would pause the side that it has just started.
  useEffect(() => {
    if (!command?.type.includes('breastfeeding')) return
    store.dispatch(AppActions.saveShortcutData(null))
    const request = widgetRequest(command.type, store.getState().timer)
    if (request === 'save') saveNow()
    else if (request) store.dispatch(request)
  }, [command, store])

  useEffect(() => {
    if (!opening) return
    for (const action of openingActions(opening, store.getState().timer)) store.dispatch(action)
  }, [opening, store])
}
