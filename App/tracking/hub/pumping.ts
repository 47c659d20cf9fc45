/** Where the pumping tile leads: to the pump that is there, or to the stopwatch. */
import { type AppNavigation } from '#/shell/navigation'
import { type PairedPumpEntry } from '#/state/home/pumpLink'

/** The sessions of this model are timed by the app, and saved as its own. */
const timedByHand = 'strideo'

export function openPumping(
  navigate: AppNavigation['navigate'],
  isPumpConnected: boolean,
  pairedPumps: readonly Pick<PairedPumpEntry, 'modelNumber'>[],
): void {
  if (isPumpConnected) {
    navigate('BreastFeedingPumpingScreen', { isFrom: 'bluetooth', isSiriNameReturned: true })
  } else if (pairedPumps.some(({ modelNumber }) => modelNumber === timedByHand)) {
    navigate('BreastFeedingPumpingScreen', {
      isFrom: 'ble_manual',
      isLeftPress: false,
      pumpName: 'Strideo',
    })
  } else if (pairedPumps.length > 0) {
    navigate('PairedPumpListScreen')
  } else {
    navigate('BreastFeedingPumpingScreen', { isSiriNameReturned: true })
  }
}
