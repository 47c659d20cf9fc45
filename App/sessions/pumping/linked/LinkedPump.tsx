/*
 * Shows what a linked pump reports: time, goal, battery, connection and state in a card, with
 * level, phase and rhythm below. All of it is read from the store through `linkedValues`, and
 * nothing here sends a command to the pump. Each part selects just what it draws, so a new second
 * reaches the digits of `PumpTimer` while the rest stays as it is.
 */
import { StyleSheet, View } from 'react-native'
import { shallowEqual } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FormSection } from '#/components/entryFields/FormSection'
import { PumpSettings } from '#/components/entryFields/PumpSettings'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'

import { type LiveValues, modelOf, statusOf } from './liveRules'
import { PumpTimer } from './PumpTimer'
import { linkedValues } from './useLink'

/** Only `PumpTimer`'s digits follow the time, so that nothing else is drawn again each second. */
const withoutTime = ({ timer, ...values }: LiveValues) => values

/** The session as the linked pump reports it. It is started, paused and ended on the pump. */
export function LinkedPump() {
  const { line } = useAppearance()
  // `withoutTime` builds a new object on each call, so identity would differ after every change in
  // the store. `shallowEqual` compares the fields instead: when the timer goes from 300 to 301,
  // they are equal and nothing is drawn again.
  const live = useAppSelector((state) => withoutTime(linkedValues(state)), shallowEqual)
  return (
    <>
      <FormSection title={t('breastfeeding_pump.duration')}>
        <View style={[styles.card, { borderColor: line }]}>
          <PumpTimer goal={live.goal}>
            <Connection battery={live.battery} isCharging={live.isCharging} />
          </PumpTimer>
          <Status />
        </View>
      </FormSection>
      <PumpSettings level={live.level} phase={live.phase} rhythm={live.rhythm} />
    </>
  )
}

function Connection({ battery, isCharging }: Pick<LiveValues, 'battery' | 'isCharging'>) {
  const { text, danger } = useAppearance()
  const isConnected = useAppSelector(({ home }) => home.isConnected)
  // The icon alone says nothing to a screen reader, so this text becomes its label. Without a
  // connection the battery reads '-/-', as the last reported charge may no longer hold.
  const state = t(isConnected ? 'ble_pumping.pump_connected' : 'ble_pumping.connection_lost')
  return (
    <View style={styles.connection}>
      <Icon name={isCharging ? 'charging' : 'battery'} size={22} color={text} />
      <AppText font="bold_14">{isConnected ? battery : '-/-'}</AppText>
      <View accessible role="img" aria-label={state}>
        <Icon
          name={isConnected ? 'bluetooth' : 'bluetoothOff'}
          size={22}
          color={isConnected ? text : danger}
        />
      </View>
    </View>
  )
}

function Status() {
  // The selector runs on each new second but returns a plain word, so this is drawn again only
  // when the status changes.
  const status = useAppSelector((state) => statusOf(linkedValues(state), state.home))
  const message = useAppSelector(({ home }) => home.connectionMessage)
  // `statusOf` puts a pause before a lost connection, so a session can be paused while the pump is
  // not connected. The advice on ending it at the pump is left out then.
  const howToEnd = useAppSelector(({ home }) =>
    home.isConnected ? modelOf(GetterSetter.getPumpName())?.howToEnd : undefined,
  )
  // `lost` has no fixed text but shows the message kept in the store. `running` is empty, which
  // leaves the line in place.
  const texts = {
    waiting: t('breastfeeding_pump.pumping_start'),
    paused: t('ble_pumping.pumping_paused'),
    lost: message,
    airLeak: t('breastfeeding_pump.air_leaked'),
    running: '',
  }
  // The view stays mounted while its text is empty, so that the live region is already there when
  // a message has to be announced.
  return (
    <View aria-live="polite" style={styles.status}>
      <AppText font="bold_14" color={status === 'waiting' ? 'text' : 'danger'} align="center">
        {texts[status]}
      </AppText>
      {status === 'paused' && howToEnd && (
        <AppText font="regular_14" color="secondaryText" align="center">
          {t(howToEnd)}
        </AppText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  /** High enough for the longest message, so that the form below stays in its place. */
  card: { minHeight: 196, padding: 14, borderWidth: 1, borderRadius: 14 },
  connection: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  status: { gap: 2 },
})
