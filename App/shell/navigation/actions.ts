import { CommonActions, type NavigationAction } from '@react-navigation/native'

import { type ParametersOf, type RouteName, type TabName, tabs } from './routes'

const isTab = (name: string): name is TabName => name in tabs

const tabOfScreen = new Map<string, TabName>()
for (const [tab, screen] of Object.entries(tabs)) if (isTab(tab)) tabOfScreen.set(screen, tab)

/**
 * Shows a route: the one of that name which is already open, without those above it, or else a new
 * one. A screen inside a tab is reached through its tab, which may not have been opened yet.
 */
export function toRoute<Name extends RouteName>(
  name: Name,
  ...[parameters]: ParametersOf<Name>
): NavigationAction {
  const tab = isTab(name) ? name : tabOfScreen.get(name)
  if (!tab) return CommonActions.navigate(name, parameters, { pop: true })
  const screen = { screen: tabs[tab], params: parameters }
  return CommonActions.navigate('Tabs', { screen: tab, params: screen }, { pop: true })
}
