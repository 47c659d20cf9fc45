/*
 * Lists a pump's settings as small tiles that wrap onto further rows. Level is printed as a
 * number, while phase and rhythm are looked up by number in the shared constants.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Constants } from '#/shell/constants'

import { FormSection } from './FormSection'

interface Props {
  level: number
  /**
   * A key into `Constants.PUMP_PHASE`, not a text; a number without an entry there leaves the tile
   * with its name alone.
   */
  phase: number
  /** Missing or -1 for a pump without rhythms. */
  rhythm?: number
}

/** How the pump of a session is set, or was. */
export function PumpSettings({ level, phase, rhythm }: Props) {
  // Rhythm 0 is a real rhythm and gets its tile, so the test is for undefined and negative
  // numbers, not for a falsy value.
  return (
    <FormSection title={t('breastfeeding_pump.pump_setting')}>
      <View style={styles.settings}>
        <Setting name={`${t('breastfeeding_pump.pump_level')}:`} value={String(level)} />
        <Setting name={t('breastfeeding_pump.phase')} value={Constants.PUMP_PHASE[phase]} />
        {rhythm !== undefined && rhythm >= 0 && (
          <Setting name={t('breastfeeding_pump.rhythm')} value={Constants.PUMP_RHYTHEM[rhythm]} />
        )}
      </View>
    </FormSection>
  )
}

/**
 * `accessible` joins name and value into one stop for screen readers.
 */
function Setting({ name, value }: { name: string; value?: string }) {
  const { inset } = useAppearance()
  return (
    <View accessible style={[styles.setting, { backgroundColor: inset }]}>
      <AppText font="regular_14" color="secondaryText" align="center">
        {name}
      </AppText>
      <AppText font="bold_16" align="center">
        {value}
      </AppText>
    </View>
  )
}

const styles = StyleSheet.create({
  settings: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  setting: { flexGrow: 1, gap: 2, padding: 10, borderRadius: 10 },
})
