import { type AlertContent, type SystemAlert } from './types'

export type * from './types'

/** Every alert so far, oldest first. */
export const shownAlerts: AlertContent[] = []

export const systemAlert: SystemAlert = { show: (content) => void shownAlerts.push(content) }
