/** Every group of the gallery, under the name that the address calls it by. */
import { buttons } from './buttons'
import { dialogs } from './dialogs'
import { rulers } from './rulers'
import { headers } from './headers'
import { inputs } from './inputs'
import { selectors } from './selectors'
import { toasts } from './toasts'
import { type Group } from './types'
import { wheels } from './wheels'

export const groups: Readonly<Record<string, Group>> = {
  buttons,
  dialogs,
  headers,
  inputs,
  selectors,
  toasts,
  wheels,
  rulers,
}
