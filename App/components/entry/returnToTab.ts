import { GlobalConstants } from '#/shell/constants'
import { NavigationService, tabs } from '#/shell/navigation'
import { getStoredText } from '#/shell/storedValues'

/** Closes the screens above the tabs and shows the tab from which they were opened. */
export async function returnToTab(): Promise<void> {
  const stored = await getStoredText(GlobalConstants.SELECTED_TAB_NAME)
  const tab = Object.values(tabs).find((screen) => screen === stored)
  NavigationService.navigate(tab ?? 'Baby')
}
