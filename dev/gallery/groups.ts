/** Every group of the gallery, under the name that the address calls it by. */
import { buttons } from './buttons'
import { calendar } from './calendar'
import { dialogs } from './dialogs'
import { headers } from './headers'
import { images } from './images'
import { inputs } from './inputs'
import { lists } from './lists'
import { longList } from './longList'
import { pictures } from './pictures'
import { rulers } from './rulers'
import { screens } from './screens'
import { selectors } from './selectors'
import { system } from './system'
import { timeEntry } from './timeEntry'
import { toasts } from './toasts'
import { type Group } from './types'
import { webViews } from './webViews'
import { wheels } from './wheels'

export const groups: Readonly<Record<string, Group>> = {
  buttons,
  calendar,
  dialogs,
  headers,
  images,
  inputs,
  lists,
  longList,
  pictures,
  rulers,
  screens,
  selectors,
  system,
  timeEntry,
  toasts,
  webViews,
  wheels,
}
