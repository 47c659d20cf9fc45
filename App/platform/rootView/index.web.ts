/**
 * Puts the app on the browser's page. On a wide window the page shows the app in a phone-sized
 * frame, an iframe of itself, so that window size, dialogs and sign-in behave as on a phone.
 */
import { AppRegistry } from 'react-native'
import { maybeCompleteAuthSession } from 'expo-web-browser'

const phone = { width: 390, height: 844 }
const widestPhone = 600

/** False for the page that only carries the frame, and for the one that hands a sign-in back to the app. */
export function isPageOfItsOwn(): boolean {
  // Only an answer has this parameter. The app's own page, loaded anew during a sign-in, is none.
  const isAnswer = new URLSearchParams(window.location.search).has('state')
  if (isAnswer && maybeCompleteAuthSession().type === 'success') return false
  const isFramed = window.self !== window.top
  if (isFramed || window.opener || window.innerWidth <= widestPhone) return true
  showFrame()
  return false
}

const choices = 'div:is([role=radio], [role=tab], [role=switch], [role=checkbox])'

/** The views heed it on buttons alone, and the page would scroll. */
function pressChoiceWithSpaceBar(event: KeyboardEvent) {
  const { key, target } = event
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(choices)) return
  event.preventDefault()
  target.click()
}

export function startRootComponent(name: string): void {
  document.addEventListener('keydown', pressChoiceWithSpaceBar)
  AppRegistry.runApplication(name, { rootTag: document.getElementById('root') })
}

function showFrame() {
  const frame = document.createElement('iframe')
  frame.src = window.location.href
  frame.title = document.title
  frame.allow = 'camera; clipboard-write; web-share'
  Object.assign(frame.style, {
    width: `${phone.width}px`,
    height: `${Math.min(phone.height, window.innerHeight - 48)}px`,
    border: '10px solid #1d1d1f',
    borderRadius: '44px',
    boxSizing: 'content-box',
    boxShadow: '0 24px 80px rgb(0 0 0 / 0.35)',
  })
  Object.assign(document.body.style, {
    display: 'grid',
    placeItems: 'center',
    background: 'light-dark(#ece9e2, #2a2927)',
    colorScheme: 'light dark',
  })
  document.body.replaceChildren(frame)
}
