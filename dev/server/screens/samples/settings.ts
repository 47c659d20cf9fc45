/*
 * Samples for the More tab and the settings below it. The notification screen appears twice, since
 * the account 'grace' sees subscriptions there; feedback is told which screen it was opened from.
 */
import type { RouteSamples } from '../sample'

export const settings = {
  MoreScreen: [{ title: 'The More tab' }],
  SettingScreen: [{ title: 'The settings menu' }],
  Languages: [{ title: 'Choosing a language' }],
  Notifications: [
    { title: 'Notification switches' },
    { title: 'Subscriptions in the United States', account: 'grace' },
  ],
  Measurements: [{ title: 'Choosing units' }],
  Feedback: [{ title: 'Sending feedback', params: { isFrom: 'MoreScreen' } }],
  VoiceControlTutorial: [{ title: 'The voice tutorial' }],
} satisfies Partial<RouteSamples>
