/**
 * What people do. To add something: let a function in ../screens do what the screen does, call it
 * from an `Action` through `person.save` or `person.remove`, and list the action here.
 */
import { editEntry, editStoredSession } from './edits'
import { addContraction, addEntry, deleteEntry } from './entries'
import { changeBabies, changeBabyPhoto, rename } from './family'
import { hearFromWatch, linkPump, shareSheet } from './imports'
import { addMilk, changeAmount, deleteMilk, feedStoredMilk, moveMilk, pumpAndStore } from './milk'
import { type Action } from './types'

const openDashboard: Action = async (_person, app) => {
  void app.refresh()
  return 'opens the dashboard'
}

/** What is listed twice happens twice as often. */
export const actions: readonly [Action, ...Action[]] = [
  openDashboard,
  openDashboard,
  ...[addEntry, addEntry, addEntry, editEntry, editEntry, editEntry, deleteEntry, addContraction],
  ...[pumpAndStore, editStoredSession, addMilk, moveMilk, changeAmount, feedStoredMilk, deleteMilk],
  ...[hearFromWatch, shareSheet, linkPump],
  ...[changeBabies, changeBabyPhoto, rename],
]
