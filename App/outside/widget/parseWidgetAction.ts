import { type ShortcutAction } from '#/state/app'

/** The action in JSON text or in a record, as a copy; nothing for what is none. */
export function parseWidgetAction(payload: unknown): ShortcutAction | undefined {
  let sent: unknown
  try {
    sent = JSON.parse(typeof payload === 'string' ? payload : JSON.stringify(payload))
  } catch {
    return undefined
  }
  if (typeof sent !== 'object' || !sent || !('type' in sent) || typeof sent.type !== 'string') {
    return undefined
  }
  const action: ShortcutAction = { type: sent.type }
  if ('tracking_action' in sent) action.tracking_action = sent.tracking_action === true
  if (sent.type.includes('lockscreen')) action.tracking_action = true
  return action
}
