/** Every group of the gallery, under the name that the address calls it by. */
import { buttons } from './buttons'
import { calendar } from './calendar'
import { dialogs } from './dialogs'
import { headers } from './headers'
import { images } from './images'
import { inputs } from './inputs'
import { lists } from './lists'
import { pictures } from './pictures'
import { rulers } from './rulers'
import { screens } from './screens'
import { selectors } from './selectors'
import { timeEntry } from './timeEntry'
import { toasts } from './toasts'
import { type Group } from './types'
import { wheels } from './wheels'

export const groups: Readonly<Record<string, Group>> = {
  buttons,
  calendar,
  dialogs,
  headers,
  images,
  inputs,
  lists,
  pictures,
  rulers,
  screens,
  selectors,
  timeEntry,
  toasts,
  wheels,
}
