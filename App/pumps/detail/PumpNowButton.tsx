/*
 * Draws the button that leads from a pump's page to pumping, and chooses the way by the pump's
 * name. Manual pumps and those with Bluetooth open the same screen with different parameters, and
 * one model is handed to openGlimraApp instead.
 */
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { useAppNavigation } from '#/shell/navigation'
import { openGlimraApp } from '#/shell/pumps'

import { isGlimra, isManualPump, isStrideo } from '../catalogue/pumpModels'

/** Starts a session with the pump of that name, which is linked or has no Bluetooth. */
export function PumpNowButton({ name }: { name: string }) {
  const navigation = useAppNavigation()
  const { accent, onAccent } = useAppearance()

  function onStartPumping() {
    // This check comes first, so such a pump doesn't reach the pumping screen, whatever
    // isManualPump says of it.
    if (isGlimra(name)) return void openGlimraApp()
    // A manual pump passes 'Strideo' or an empty name in place of its own; a pump with Bluetooth
    // passes its name unchanged.
    navigation.navigate(
      'BreastFeedingPumpingScreen',
      isManualPump(name)
        ? { isFrom: 'ble_manual', isLeftPress: false, pumpName: isStrideo(name) ? 'Strideo' : '' }
        : { isFrom: 'bluetooth', isSiriNameReturned: true, pumpName: name },
    )
  }

  return (
    <Touchable onPress={onStartPumping} style={[styles.button, { backgroundColor: accent }]}>
      <Icon name="pump" size={22} color={onAccent} />
      <AppText font="bold_16" color="onAccent" maxFontSizeMultiplier={fontScaleCap.button}>
        {t('pump_list_setting.pump_now')}
      </AppText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 52,
    marginHorizontal: 16,
    marginTop: 8,
    marginBottom: 16,
    borderRadius: 26,
  },
})
