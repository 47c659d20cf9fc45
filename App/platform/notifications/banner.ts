/** Shows a notification over the browser's page, as a phone does over its screen. It stays until pressed or closed. */
import { element, systemButton, systemCard } from '#/platform/standIns/pageElement'
import { type LocalNotification } from './types'

let shelf: HTMLElement | undefined

export function showBanner({ title, body }: LocalNotification, onPress: () => void): void {
  // The shelf is made for the first banner and then kept, also when empty, so later banners join
  // the same live region.
  if (!shelf) {
    shelf = element('section', {
      position: 'fixed',
      inset: '12px 12px auto',
      zIndex: '100000',
      display: 'grid',
      gap: '8px',
    })
    shelf.ariaLabel = 'Notifications'
    shelf.ariaLive = 'polite'
    document.body.append(shelf)
  }
  const text = element(
    'button',
    { ...systemButton, flex: '1', background: 'none', padding: '0', textAlign: 'start' },
    element('div', {}, title),
    element('div', { fontWeight: '400' }, body),
  )
  const close = element('button', { ...systemButton, flexShrink: '0', width: '48px' }, '✕')
  close.ariaLabel = 'Close'
  const banner = element(
    'div',
    { ...systemCard, display: 'flex', gap: '12px', alignItems: 'center' },
    text,
    close,
  )
  // The first letter with a direction decides for title and body together, whatever the page's
  // direction is.
  text.dir = 'auto'
  close.addEventListener('click', () => banner.remove())
  // The banner goes before the callback runs, so it is gone even if `onPress` throws. Closing it
  // never calls `onPress`.
  text.addEventListener('click', () => {
    banner.remove()
    onPress()
  })
  // Newer banners lie below older ones.
  shelf.append(banner)
}
