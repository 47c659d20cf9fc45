import type { ScreenLink } from '../link'

export const links: ScreenLink[] = [
  { title: 'The settings menu', route: 'SettingScreen' },
  { title: 'Choosing a language', route: 'Languages' },
  { title: 'Notification switches', route: 'Notifications' },
  { title: 'Subscriptions in the United States', route: 'Notifications', account: 'grace' },
  { title: 'Choosing units', route: 'Measurements' },
  { title: 'Sending feedback', route: 'Feedback', params: { isFrom: 'MoreScreen' } },
  { title: 'The voice tutorial', route: 'VoiceControlTutorial' },
]
