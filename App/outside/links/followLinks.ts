/** Acts on the links and the shared files that reach the app while a user is signed in. */
import { DeviceEventEmitter } from 'react-native'
import { type Store } from '@reduxjs/toolkit'

import { type TextKey } from '#/i18n'
import { ModuleWithEmitter } from '#/platform/extensions'
import { files } from '#/platform/files'
import { incomingLinks } from '#/platform/incomingLinks'
import { isAndroid, isIos } from '#/platform/os'
import { NavigationService } from '#/shell/navigation'
import { getActualName, getNonDeletedPumps, pumpExitInPairedDevices } from '#/shell/pumps'
import { AppActions, type DeepLinkData } from '#/state/app'
import { type RootState } from '#/state/rootState'

import { importSessions } from './importSessions'
import { addressWithin, articleIdOf, deepLinkDataOf, fileOf } from './linkRules'

const screensThatStay = ['MyBabyScreen', 'MoreScreen', 'StatsScreen', 'ShopScreen']

/** Milliseconds before each step of a link to the statistics. */
const pause = 1000

const showPumpingList = () => DeviceEventEmitter.emit('event.onDeepLink', { pumping: true })

/** Of the attribution links of one process only the first counts, except those to the pumping list. */
let hasFollowedAttribution = false

function passesFirstLinkRule({ deep_link_sub1 }: DeepLinkData): boolean {
  if (deep_link_sub1 === 'Pumping') return true
  const isFirst = !hasFollowedAttribution
  hasFollowedAttribution = true
  return isFirst
}

const addressOfPath = (path: string) =>
  `file://${path.split('/').map(encodeURIComponent).join('/')}`

/** A model that the user doesn't have gets its page too. */
function openPump({ home }: RootState, modelKey: string) {
  // The pump link, which fills `scannedList` from these, may not have started yet.
  const paired = pumpExitInPairedDevices(getNonDeletedPumps(home.pumps?.pumps), modelKey)
  const name = getActualName(modelKey)
  const item = paired ?? { name, isConnected: false, softwareRevision: '', pumpId: '' }
  NavigationService.navigate('BlePumpDetailScreen', { item })
}

/** `tell` shows a text to the user. Returns the function that ends it all. */
export function followLinks(store: Store<RootState>, tell: (text: TextKey) => void): () => void {
  const ending = new AbortController()
  const timers: ReturnType<typeof setTimeout>[] = []
  const afterPause = (step: () => void) => timers.push(setTimeout(step, pause))

  function navigateToSelectedPage(parsed: DeepLinkData) {
    const { deep_link_value, deep_link_sub1 } = store.getState().app.deepLinkData ?? parsed
    const inFront = NavigationService.routeInFront() ?? ''
    if (!screensThatStay.includes(inFront)) NavigationService.popToTopStack()

    if (deep_link_value === 'StatsListScreen') {
      afterPause(() => {
        NavigationService.navigate('Stats')
        // Counted from here: the statistics listen only once their tab has been drawn.
        if (deep_link_sub1 === 'Pumping') afterPause(showPumpingList)
      })
    } else if (deep_link_value === 'PumpInformationScreen') {
      if (deep_link_sub1) openPump(store.getState(), deep_link_sub1)
    } else return
    store.dispatch(AppActions.saveDeepLinkData(null))
  }

  async function importFile(address: string | undefined) {
    const notice = address
      ? await importSessions({ store, stopped: ending.signal }, address)
      : 'import_excel_file.unsupported_file'
    if (notice && !ending.signal.aborted) tell(notice)
  }

  function handleOpenURL(link: string, isStart = false) {
    const file = isStart || isIos ? fileOf(link) : undefined
    if (file !== undefined) void importFile(addressWithin(files.ownFolders(), file))

    const articleId = articleIdOf(link)
    if (articleId) NavigationService.navigate('ArticleDetailsScreen', { articleId })

    const place = deepLinkDataOf(link)
    const isStored = store.getState().app.deepLinkData !== null
    if (place && (isStored || passesFirstLinkRule(place))) navigateToSelectedPage(place)
  }

  function followStartLink() {
    incomingLinks
      .takeStartLink()
      .then((link) => link && !ending.signal.aborted && handleOpenURL(link, true))
      .catch((error: unknown) => console.log('The start link could not be followed', error))
  }

  // There may be no screens yet, for instance while the maintenance page shows.
  if (NavigationService.isReady()) followStartLink()
  const stopWaiting = NavigationService.onReady(followStartLink)
  const stopLinks = incomingLinks.onLink((link) => handleOpenURL(link))
  const stopFiles = isAndroid
    ? ModuleWithEmitter.addListener('onShareClick', (path) => void importFile(addressOfPath(path)))
    : undefined

  return () => {
    ending.abort()
    timers.forEach(clearTimeout)
    stopWaiting()
    stopLinks()
    stopFiles?.()
  }
}
