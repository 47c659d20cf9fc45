import { button, paragraph, showDialog } from '../standIns/systemDialog'
import { type AlertButton, type SystemAlert } from './types'

export type * from './types'

export const systemAlert: SystemAlert = {
  show({ title, message, buttons = [{ text: 'OK' }] }) {
    const choices = buttons.map(({ text, style, onPress }: AlertButton) => {
      const choice = button(text, () => {
        dialog.close()
        onPress?.()
      })
      if (style === 'destructive') choice.style.color = 'light-dark(#b3261e, #ffb4ab)'
      return choice
    })
    const dialog = title
      ? showDialog(title, paragraph(message), ...choices)
      : showDialog(message, ...choices)
    dialog.role = 'alertdialog'
  },
}
