/*
 * Joins what the route, the store and the removal request say of one pump, and hands it to the
 * panels. The removal row runs handleDelete, which sets the removal state; that state picks the
 * dialog's message, and closing the dialog after a removal leaves the page. A removal noticed in
 * the store ends in the same state, so both ways share one dialog.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { Dialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t, type TextKey } from '#/i18n'
import { useRequest } from '#/services/requests'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { isPumpInSession } from '#/state/home/pumpLink'
import { useAppSelector } from '#/state/hooks'

import { getPumpName, isManualPump } from '../catalogue/pumpModels'
import { Tutorials } from '../guides/Tutorials'
import { isRemoved, linkedPumpId, pumpRecords } from '../registeredPumps'

import { AboutPanel } from './AboutPanel'
import { PumpNowButton } from './PumpNowButton'
import { PumpPanel } from './PumpPanel'

const removalMessages = {
  removed: 'pump_list_setting.pump_deletion_success_message',
  inUse: 'bluetooth.pump_remove_dis',
  failed: 'pump_list_setting.pump_deletion_error_message',
} satisfies Record<string, TextKey>

/** The page of one pump. A link may also open it for a model that the user doesn't have. */
export function BlePumpDetailScreen() {
  const { item, pumpName, newPairing } = useAppRoute<'BlePumpDetailScreen'>().params ?? {}
  const navigation = useAppNavigation()
  const deletePump = useRequest(HomeActions.deletePump)
  const isPumpRunning = useAppSelector(isPumpInSession)
  const [removal, setRemoval] = useState<keyof typeof removalMessages>()

  const pumpId = item?.pumpId
  // An empty registered name also falls through to the name from the link.
  const name = item?.name || pumpName || ''
  const model = getPumpName(name)
  const version = useAppSelector(
    (state) => pumpRecords(state)?.find((pump) => pump.pumpId === pumpId)?.softwareRevision,
  )
  const linked = useAppSelector(linkedPumpId)
  // Both ids are undefined when nothing is linked and the page was opened without a pump; the
  // first check keeps that from counting as online.
  const isOnline = linked !== undefined && linked === pumpId
  // A manual pump can start only while no pump is linked, one with Bluetooth only while it is the
  // linked one itself.
  const canPump = isManualPump(name) ? linked === undefined : isOnline

  // Another phone may remove the pump while its page is open.
  const isGone = useAppSelector((state) => (pumpId ? isRemoved(state, pumpId) : false))
  const [wasGone, setWasGone] = useState(isGone)
  // State may be set while rendering only under such a condition; without wasGone the component
  // would render without end. As wasGone starts out equal to isGone, a page opened for a pump that
  // is already removed shows no dialog.
  if (isGone !== wasGone) {
    setWasGone(isGone)
    if (isGone) setRemoval('removed')
  }

  const handleBack = newPairing ? navigation.popToTop : navigation.goBack

  // The link sees the list change, and lets go of the pump if it held it.
  async function handleDelete() {
    if (!pumpId) return
    // While a session runs, no request is sent and the dialog tells why.
    if (isPumpRunning) return setRemoval('inUse')
    const outcome = await deletePump.send(pumpId)
    setRemoval(outcome.kind === 'success' ? 'removed' : 'failed')
  }

  function closeDialog() {
    setRemoval(undefined)
    // The setter doesn't change the value that this closure holds, so the check still sees what
    // the dialog was showing. After 'inUse' or 'failed' the user stays on the page.
    if (removal === 'removed') handleBack()
  }

  // comesByItself holds only for a removal seen in the store while this page's own request is
  // neither pending nor answered.
  return (
    <Screen
      name="ble_pump_details_screen"
      header={<HeaderTitle title={t('pump_list_setting.pump_info')} onBackPress={handleBack} />}
      footer={canPump && <PumpNowButton name={name} />}
      onBack={newPairing ? handleBack : undefined}
      isBusy={deletePump.pending}
      contentStyle={styles.content}
    >
      <PumpPanel name={name} version={version || item?.softwareRevision} isOnline={isOnline} />
      {/* They have no spinner: when it went, "Remove this pump" would move up to the finger. */}
      <Tutorials key={model} modelKey={model} deviceName={name} />
      <AboutPanel model={model} onRemove={() => void handleDelete()} />
      {removal && (
        <Dialog
          comesByItself={removal === 'removed' && !deletePump.pending && !deletePump.outcome}
          title={t('pump_list_setting.pump_deletion_title')}
          message={t(removalMessages[removal])}
          positive={t('login.ok')}
          positiveOnPress={closeDialog}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { gap: 16, paddingTop: 8, paddingBottom: 16 } })
