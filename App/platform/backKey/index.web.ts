import { type TakeBackKey } from './types'

/** Escape stands for the back key, as it does in the browser's dialogs. */
export const takeBackKey: TakeBackKey = (answer) => {
  const listener = ({ key, repeat }: KeyboardEvent) => {
    if (key === 'Escape' && !repeat && !document.querySelector('[aria-modal]')) answer()
  }
  // A text field keeps its keys from bubbling.
  window.addEventListener('keydown', listener, { capture: true })
  return () => window.removeEventListener('keydown', listener, { capture: true })
}
