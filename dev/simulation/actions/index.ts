/**
 * What people do. To add something: let a function in ../screens do what the screen does, call it from an
 * `Action` through `person.save`, `create` or `remove`, and list the action here.
 */
import { passTabletOn } from './accounts'
import { editEntry, editStoredSession } from './edits'
import { addContraction, addEntry, deleteEntry } from './entries'
import {
  addOrDeleteBaby,
  addOrDismissCaregiver,
  changeBaby,
  changeBabyPhoto,
  changeCaregiver,
  changeProfile,
  chooseSex,
  openCaregivers,
  switchBaby,
} from './family'
import { hearFromWatch, linkPump, shareSheet } from './imports'
import { addMilk, changeAmount, deleteMilk, feedStoredMilk, moveMilk, pumpAndStore } from './milk'
import { changePumps, openPumps } from './pumps'
import { type Action } from './types'

const openDashboard: Action = async (_person, app) => {
  void app.refresh()
  return 'opens the dashboard'
}

/** What is listed twice happens twice as often. */
export const actions: readonly [Action, ...Action[]] = [
  ...([openDashboard, openDashboard, openDashboard] as const),
  ...[addEntry, addEntry, addEntry, editEntry, editEntry, editEntry, editEntry, deleteEntry],
  ...[addContraction, pumpAndStore, editStoredSession],
  ...[addMilk, moveMilk, moveMilk, changeAmount, feedStoredMilk, deleteMilk],
  ...[hearFromWatch, shareSheet, linkPump, changePumps, openPumps],
  ...[addOrDeleteBaby, changeBaby, chooseSex, switchBaby, changeBabyPhoto],
  ...[changeCaregiver, addOrDismissCaregiver, openCaregivers, changeProfile, passTabletOn],
]
