import { NavigationService, readLastTab } from '#/shell/navigation'

/** Closes the screens above the tabs and shows the tab from which they were opened. */
export async function returnToTab(): Promise<void> {
  NavigationService.navigate((await readLastTab()) ?? 'Baby')
}
