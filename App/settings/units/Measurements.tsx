/*
 * Lets the user pick one of two unit systems and stores the pick when she leaves, not when she
 * taps. Three values meet here: the tap of this visit, the phone's stored choice and the units in
 * the profile. Going back weighs them up, updates the server if it differs, then the phone, and
 * only then closes the screen; a problem on the way keeps it open and brings up a dialog that also
 * allows leaving without saving.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'

import { AppText } from '#/components/AppText'
import { ErrorDialog } from '#/components/dialog'
import { useAttempt } from '#/components/form/useAttempt'
import { HeaderTitle } from '#/components/headers'
import { Screen, useLeave } from '#/components/screen'
import { useUnitSetting } from '#/components/useUnitSetting'
import { t } from '#/i18n'
import { changeProfile } from '#/settings/changeProfile'
import { GlobalConstants } from '#/shell/constants'
import { getChosenUnits, phoneUnits, storeUnits } from '#/shell/units'
import { type RootState } from '#/state/rootState'
import { getMotherProfile } from '#/storage/profile'

import { UnitOption } from './UnitOption'

/**
 * `units` is the value compared and saved, `name` only builds text keys: 'metric' gives
 * `measurements.metric_title` and `accessibility_labels.metric_checkbox`.
 */
const systems = [
  { units: GlobalConstants.UNIT_IMPERIAL, name: 'standard' },
  { units: GlobalConstants.UNIT_METRICAL, name: 'metric' },
] as const

/** The choice between ounces and millilitres. Leaving saves it, on the server first. */
export function Measurements() {
  const store = useStore<RootState>()
  const leave = useLeave()
  const stored = useUnitSetting(getChosenUnits)
  // Stays undefined until a card is tapped, which is how saving tells a choice from units that are
  // merely shown.
  const [pressed, setPressed] = useState<string>()
  const { attempt, isBusy, problem, dismiss } = useAttempt<'offline'>('Measurements')
  /** The units of the phone's region are only shown: they are nobody's choice yet. */
  const shown = pressed ?? (stored === null ? phoneUnits() : stored)

  async function saveAndLeave() {
    const profile = await getMotherProfile()
    // Without a mother in the profile the phone's value stands in, so an untouched screen finds no
    // difference and sends nothing.
    const inProfile = profile?.mother ? profile.mother.units : stored
    // What she hasn't touched is the profile's, which another phone may have changed meanwhile.
    const chosen = pressed ?? (stored && (inProfile || stored))
    // Nothing tapped and nothing stored: the region's units on display are not written anywhere.
    if (!chosen) return leave()
    // Say the phone has imperial, the profile metric, and nothing was tapped: `chosen` is metric,
    // the server is skipped, and only the phone's copy is updated below. The network is checked
    // inside this branch, so leaving offline works when the server has nothing to learn.
    if (chosen !== inProfile) {
      if (!store.getState().app.isInternetAvailable) return 'offline'
      if (!(await changeProfile(store, { units: chosen }))) return 'failed'
    }
    // Reached only if the server agreed or already had the value, so a failed change doesn't leave
    // the phone with different units.
    if (chosen !== stored) await storeUnits(chosen)
    leave()
  }
  const onBack = () => void attempt(saveAndLeave)

  return (
    <Screen
      name="measurements_screen"
      header={<HeaderTitle title={t('measurements.header_title')} onBackPress={onBack} />}
      onBack={onBack}
      isBusy={isBusy}
      contentStyle={styles.content}
    >
      <AppText color="secondaryText">{t('measurements.header_text')}</AppText>
      <View role="radiogroup" aria-label={t('measurements.header_title')} style={styles.options}>
        {systems.map(({ units, name }) => (
          <UnitOption
            key={units}
            title={t(`measurements.${name}_title`)}
            info={t(`measurements.${name}_info_title`)}
            label={t(`accessibility_labels.${name}_checkbox`)}
            isChosen={units === shown}
            onPress={() => setPressed(units)}
          />
        ))}
      </View>
      {problem && (
        <ErrorDialog
          message={problem === 'offline' ? t('generic.no_internet') : undefined}
          onClose={dismiss}
          onLeave={leave}
        />
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 16, padding: 16 },
  options: { gap: 12 },
})
