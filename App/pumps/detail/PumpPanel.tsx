/*
 * Shows a pump's picture and name, and for a pump with Bluetooth its software version, connection
 * and battery. Name and online state come from the parent, while Battery reads the charge from the
 * store by itself and is mounted only while the pump is online. Offline, or without a charge text,
 * the same placeholder takes its place.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { t } from '#/i18n'
import { BatteryDrawing } from '#/Images/pumps/details'
import { Metrics } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

import { isManualPump } from '../catalogue/pumpModels'
import { PumpPicture } from '../catalogue/PumpPicture'
import { ConnectionStatus } from '../ConnectionStatus'

import { batteryLook } from './detailRules'

interface Props {
  name: string
  /**
   * When it is absent or empty, the panel shows "--".
   */
  version?: string
  isOnline: boolean
}

/** The pump's picture and name, and what a pump with Bluetooth says of itself. */
export function PumpPanel({ name, version, isOnline }: Props) {
  const { inset } = useAppearance()
  return (
    <View style={[styles.panel, !isCramped() && styles.sideBySide, { backgroundColor: inset }]}>
      <PumpPicture name={name} size={Metrics.screenWidth * 0.34} />
      <View style={styles.texts}>
        <AppText role="heading" font="bold_18">
          {name}
        </AppText>
        {!isManualPump(name) && (
          <>
            <AppText font="regular_14" color="secondaryText">
              {`${t('pump_list_setting.version')} ${version || '--'}`}
            </AppText>
            <ConnectionStatus isOnline={isOnline} />
            {isOnline ? <Battery /> : <UnknownBattery />}
          </>
        )}
      </View>
    </View>
  )
}

/** The other family's values are those of a pump that was linked earlier. */
const liveData = ({ home }: RootState) =>
  GetterSetter.getPumpName() === 'verdane' ? home.verdaneData : home.plivaData

function Battery() {
  // Which family is read depends on GetterSetter, which is not part of the state, so liveData
  // decides it anew at each run of the selector.
  const text = useAppSelector((state) => liveData(state)?.battery_level)
  // Both 1 and "1" count as charging. A value that is undefined becomes NaN, which equals nothing,
  // and so means not charging.
  const isCharging = useAppSelector((state) => Number(liveData(state)?.batteryCharging) === 1)
  if (!text) return <UnknownBattery />
  // "80%" gives a charge of 0.8. For a level outside 1 to 100, such as "0%", there is no look, and
  // the text stands without a drawing.
  const look = batteryLook(text)
  return (
    <View style={styles.line}>
      {look && <BatteryDrawing {...look} />}
      <AppText font="regular_14" aria-label={`${t('pump_list_setting.battery')} ${text}`}>
        {text}
      </AppText>
      {isCharging && (
        <AppText font="bold_14" color="accentText">
          {t('pump_list_setting.charging')}
        </AppText>
      )}
    </View>
  )
}

/**
 * It is hidden from screen readers, so the empty drawing isn't announced as a charge.
 */
function UnknownBattery() {
  const { secondaryText } = useAppearance()
  return (
    <View aria-hidden style={styles.line}>
      <BatteryDrawing charge={0} color={secondaryText} />
      <AppText font="regular_14">-/-</AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  panel: { alignItems: 'center', gap: 16, marginHorizontal: 16, padding: 16, borderRadius: 20 },
  sideBySide: { flexDirection: 'row' },
  texts: { flexShrink: 1, gap: 6 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
})
