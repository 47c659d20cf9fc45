import { useEffect, useEffectEvent } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Screen, StateView } from '#/components/screen'
import { StartFailureNotice } from '#/components/serverNotRespond'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { BleDManager } from '#/shell/bluetooth'
import { hasPumpSupport } from '#/shell/locale'
import { rememberTab, tabs, useAppNavigation } from '#/shell/navigation'
import { PushController } from '#/shell/notifications'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'

import { DashboardApisLoader } from './DashboardApisLoader'
import { DashboardItems } from './DashboardItems'
import { DashboardHeader } from './header/DashboardHeader'
import { pumpSetupRoute } from '#/shell/pumps/pumpSetup'
import { NewsCommunicationHandler } from './news/NewsCommunicationHandler'
import { FeedbackHandler } from './rating/FeedbackHandler'
import { useDashboard } from './useDashboard'

/** The home of a signed-in user. It shows what the phone has, and is brought up to date meanwhile. */
export function MyBabyScreen() {
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const pumpSupport = useAppSelector(({ remoteConfig, user }) =>
    hasPumpSupport(remoteConfig.markets, user.userProfile?.mother?.market ?? ''),
  )
  const { now, percentage, isLoading, hasFailed, retry, stopWaiting, notes, endedDownloads } =
    useDashboard()
  // The app begins here, whichever tab was in front when it ended.
  useEffect(() => rememberTab(tabs.Baby), [])
  usePromisedPumpSetup()

  return (
    <Screen name="my_baby_screen" logsEveryVisit scrolls={false}>
      {isLoading ? (
        <StateView state="loading" />
      ) : (
        <>
          <DashboardHeader pumpSupport={pumpSupport} />
          {hasFailed ? <StateView state="failed" onRetry={retry} /> : <DashboardItems now={now} />}
          {!isOnline && <OfflineNote />}
          <PushController screenName="MyBaby" />
          <FeedbackHandler endedDownloads={endedDownloads} />
          <NewsCommunicationHandler notes={notes} />
        </>
      )}
      {percentage !== undefined && <DashboardApisLoader percentage={percentage} />}
      <StartFailureNotice isOffline={!isOnline} onClose={stopWaiting} />
    </Screen>
  )
}

/** The user chose to connect a pump when she was welcomed: that comes next, once. */
function usePromisedPumpSetup(): void {
  const { navigate } = useAppNavigation()
  const open = useEffectEvent(async () => {
    if (GetterSetter.getParentScreen() !== 'welcome') return
    GetterSetter.setParentScreen('home')
    navigate(await pumpSetupRoute(await BleDManager.getBleManagerInstance().state()))
  })
  useEffect(() => void open(), [])
}

function OfflineNote() {
  const { text } = useAppearance()
  return (
    <View style={styles.offline}>
      <Icon name="offline" size={32} color={text} />
      <AppText font="regular_14" style={styles.offlineText}>
        {t('my_baby.articles_offline_text')}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  offline: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingStart: 15,
    /** Clear of the button that floats over the tabs. */
    paddingEnd: 90,
    paddingVertical: 10,
  },
  offlineText: { flexShrink: 1 },
})
