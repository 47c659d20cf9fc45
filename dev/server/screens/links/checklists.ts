import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [{ title: 'Checklists', route: 'ChecklistScreen' }]
