/** The browser's stand-in for a dialog that the phone itself shows above the app. */
import { element, systemButton, systemCard } from './pageElement'

/** Like the system's own, it is closed by its buttons alone. */
export function showDialog(title: string, ...children: Node[]): HTMLDialogElement {
  const dialog = element(
    'dialog',
    { ...systemCard, width: 'min(320px, calc(100vw - 32px))', overflowWrap: 'anywhere' },
    element('div', { display: 'grid', gap: '12px' }, element('strong', {}, title), ...children),
  )
  dialog.ariaLabel = title
  // The Escape key closes neither this nor a dialog of the app beneath it.
  dialog.addEventListener('keydown', (event) => event.key === 'Escape' && event.preventDefault())
  dialog.addEventListener('keyup', (event) => event.stopPropagation())
  dialog.addEventListener('cancel', (event) => event.preventDefault())
  dialog.addEventListener('close', () => dialog.remove())
  document.body.append(dialog)
  dialog.showModal()
  return dialog
}

export function button(label: string, press: () => void): HTMLButtonElement {
  const made = element('button', systemButton, label)
  made.addEventListener('click', press)
  return made
}

export function paragraph(text: string): HTMLElement {
  return element('div', { whiteSpace: 'pre-line' }, text)
}
