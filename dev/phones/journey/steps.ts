/*
 * Lists the steps of a journey in the order in which they are played on one phone. They build on
 * each other: a route is visited only in the stage of sign-in that it needs, and the steps between
 * a sign-in and the log-out share that account's data. Steps written by hand stand beside those
 * made from the route samples, and both have the same shape.
 */
import { isSignedOutRoute } from '../../address/opening'
import { allSamples, type RouteSample } from '../../server/screens/routeSamples'
import { type Phone } from '../Phone'
import {
  giveUpSignIn,
  logOut,
  signIn,
  signInAgain,
  signInTooEarly,
  signInWithoutApp,
  start,
} from './account'
import { showCharts } from './charts'
import { runEveryModule } from './everyModule'
import {
  logNappyWithPhoto,
  restartWithUnsentNappy,
  shareBadgeCard,
  takePhoto,
  takePhotoWithoutApp,
} from './pictures'
import { turnLayout } from './language'
import { pairPump, playTutorial } from './pump'
import { visit } from './routes'
import { logNappyOnWatch, runLateServices, timeSleep } from './services'
import { fly } from './flight'
import { countStart } from './startCost'

interface Step {
  title: string
  run: (phone: Phone) => unknown
  /** If it can't be completed, the journey ends. */
  isNeeded?: boolean
}

/** What has to be so for a route to open. */
function stageOf({ route, account }: RouteSample) {
  if (route === 'LoginScreen1') return 'partOfSignIn'
  // This comes before the look at the route, since a signed-out route can also have a sample with
  // an account, which then belongs to the sign-up.
  if (!account) return 'signedOut'
  return isSignedOutRoute(route) ? 'signingUp' : 'signedIn'
}

/**
 * No call asks for `partOfSignIn`, so `LoginScreen1` gets no visit of its own; it is checked
 * whenever a step opens the sign-in page.
 */
const routes = (stage: ReturnType<typeof stageOf>): Step[] =>
  allSamples
    .filter((sample) => sample.isOrdinary && stageOf(sample) === stage)
    .map((sample) => ({ title: sample.route, run: (phone) => visit(phone, sample) }))

const signInAs = (account: string, firstSight: string, goThrough = signIn): Step => ({
  title: `the sign-in of ${account}`,
  async run(phone) {
    await goThrough(phone, account)
    await phone.see(firstSight)
  },
  isNeeded: true,
})

/**
 * The order matters: signed-out routes come before the first completed sign-in, and the log-out
 * before the sign-in of `mira`, whose session the `signingUp` routes need. Where a step is needed,
 * later ones start from the state in which it leaves the phone.
 */
export const steps: Step[] = [
  { title: 'a sign-in before the configuration has come', run: signInTooEarly },
  { title: 'the start', run: start, isNeeded: true },
  ...routes('signedOut'),
  { title: 'a sign-in that is given up', run: giveUpSignIn },
  signInAs('nora', 'Ida', signInAgain),
  { title: 'a nappy with a photo', run: logNappyWithPhoto },
  { title: 'widget, watch and notifications', run: runLateServices },
  { title: 'a restart with an unsent nappy', run: restartWithUnsentNappy, isNeeded: true },
  { title: 'the cost of a start', run: countStart, isNeeded: true },
  { title: 'a nappy from the watch', run: logNappyOnWatch },
  { title: 'a sleep timed from the widget', run: timeSleep },
  { title: 'a flight', run: fly },
  { title: 'pairing a pump', run: pairPump },
  { title: 'a tutorial', run: playTutorial },
  { title: 'the camera', run: takePhoto },
  { title: 'a photo taken while the system ends the app', run: takePhotoWithoutApp },
  { title: 'sharing a badge card', run: shareBadgeCard },
  ...routes('signedIn'),
  { title: 'the charts', run: showCharts },
  { title: 'the change to a mirrored language, and back', run: turnLayout },
  { title: 'the log-out', run: logOut, isNeeded: true },
  // Her profile is not complete, so she has a session but stays outside the app.
  signInAs('mira', 'NEXT', signInWithoutApp),
  ...routes('signingUp'),
  { title: 'modules that nothing has used', run: runEveryModule },
]
