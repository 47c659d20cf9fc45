/** The tab that was in front last, to which the screens above the tabs lead back. */
import { GlobalConstants } from '#/shell/constants'
import { getStoredText, storeText } from '#/shell/storedValues'

import { tabs } from './routes'

const tabScreenNamed = (name: string | null | undefined) =>
  Object.values(tabs).find((screen) => screen === name)

/** Any screen but that of a tab changes nothing. */
export function rememberTab(screenInFront: string | undefined): void {
  const tab = tabScreenNamed(screenInFront)
  if (tab) void storeText(GlobalConstants.SELECTED_TAB_NAME, tab)
}

export async function readLastTab() {
  return tabScreenNamed(await getStoredText(GlobalConstants.SELECTED_TAB_NAME))
}
