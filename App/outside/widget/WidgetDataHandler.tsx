import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

import { keepWidgetData } from './keepWidgetData'
import { receiveActions } from './receiveActions'

/** Offers the launcher shortcuts, takes in actions from outside, and feeds the home-screen widget. */
export function WidgetDataHandler() {
  const store = useStore<RootState>()
  // Until the store is restored, everybody looks signed out and a stored action would be overwritten.
  const isRestored = useAppSelector(({ app }) => app.rehydrated)
  useEffect(() => (isRestored ? receiveActions(store) : undefined), [isRestored, store])
  useEffect(() => (isRestored ? keepWidgetData(store) : undefined), [isRestored, store])
  return null
}
