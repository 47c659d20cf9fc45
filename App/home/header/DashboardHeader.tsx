/*
 * Draws the dashboard's top row, with the logo and, where pumps are supported, a button that leads
 * to pumping or to connecting a pump. The button's words and its destination both come from the
 * rules in pumpButton, fed with the connection and the pumps that haven't been deleted. A press is
 * logged first; then `open` turns the target into a screen or another app, leaving in GetterSetter
 * what goes with it.
 */
import { Pressable, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { LunovaLogo } from '#/Images/logoLunova'
import { Analytics } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { type AppNavigation, useAppNavigation } from '#/shell/navigation'
import { getNonDeletedPumps, openGlimraApp, pumpSetupRoute } from '#/shell/pumps'
import { Colors, moderateScale } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'

import { canPumpNow, type PumpButtonTarget, pumpButtonTarget } from './pumpButton'

interface Props {
  /** The user's market has pumps that the app knows. */
  pumpSupport: boolean
}

export function DashboardHeader({ pumpSupport }: Props) {
  const { text } = useAppearance()
  return (
    <View style={styles.row}>
      <View role="img" aria-label={t('accessibility_labels.lunova_logo')}>
        <LunovaLogo color={text} />
      </View>
      {pumpSupport && <PumpButton />}
    </View>
  )
}

/** The link learns the id before or with the connection. */
const isPumpKnown = (isConnected: boolean) => isConnected && Boolean(GetterSetter.getPumpId())

/**
 * Words and destination are chosen separately and can differ. While a pump is connected but its id
 * isn't there yet, the button says "connect", although a press already leads to the live session.
 */
function PumpButton() {
  const navigation = useAppNavigation()
  const isConnected = useAppSelector(({ home }) => home.isConnected)
  const adapterState = useAppSelector(({ home }) => home.isBluetoothActive)
  const pumps = useAppSelector(({ home }) => home.pumps)
  const ownPumps = getNonDeletedPumps(pumps?.pumps)
  const connectText = t('pump_list_setting.connect_pump')
  const title = canPumpNow(isConnected, isPumpKnown(isConnected), ownPumps)
    ? t('pump_list_setting.pump_now')
    : connectText

  // The target follows from the values of the render that was pressed, so a connection that
  // changes during the logging doesn't alter where this press leads.
  const press = async () => {
    await new Analytics().logOnPress(Constants.START_PUMP_PAIRING_FROM_MY_BABY)
    await open(pumpButtonTarget(isConnected, ownPumps), adapterState, navigation)
  }
  return (
    <Pressable role="button" aria-label={title} onPress={() => void press()} style={styles.button}>
      <FittedText align="end" maxFontSizeMultiplier={1.1} numberOfLines={2} font="bold_14">
        {title}
      </FittedText>
      <View style={styles.pump}>
        <Icon name="pump" size={moderateScale(20)} color={Colors.rgb_1d1d1b} />
      </View>
    </Pressable>
  )
}

/**
 * Each target has its own case. The name or parent screen is put in GetterSetter before leaving,
 * so that it is in place when the next screen opens.
 */
async function open(target: PumpButtonTarget, adapterState: string, navigation: AppNavigation) {
  switch (target) {
    case 'liveSession':
      return navigation.navigate('BreastFeedingPumpingScreen', {
        isFrom: 'bluetooth',
        isSiriNameReturned: true,
      })
    case 'manualStrideoSession':
      GetterSetter.setPumpName('Strideo')
      return navigation.navigate('BreastFeedingPumpingScreen', {
        isFrom: 'ble_manual',
        isLeftPress: false,
        pumpName: 'Strideo',
      })
    case 'glimraApp':
      GetterSetter.setPumpName('glimra')
      return openGlimraApp()
    case 'pairedPumps':
      GetterSetter.setParentScreen('home')
      return navigation.navigate('PairedPumpListScreen')
    case 'pumpSetup':
      GetterSetter.setParentScreen('home')
      // The setup has no fixed first screen: the route depends on the state of the Bluetooth
      // adapter and has to be awaited.
      return navigation.navigate(await pumpSetupRoute(adapterState))
  }
}

/**
 * The button may shrink, so a long title wraps onto its second line instead of pushing the logo
 * aside.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 48,
    paddingHorizontal: 15,
  },
  button: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 8,
    minHeight: 48,
  },
  pump: {
    width: moderateScale(32),
    height: moderateScale(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: moderateScale(16),
    backgroundColor: Colors.rgb_ffcd00,
  },
})
