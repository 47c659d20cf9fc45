/*
 * Runs a pairing and shows how far it has come. pairPump reports its steps, the step picks the
 * footer, and a registered pump starts the short wait that ends on its page. A failure is told to
 * the user, and a press on retry starts the pairing again with the same device.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import { useStore } from 'react-redux'
import { useIsFocused } from '@react-navigation/native'

import { LoadingSpinner } from '#/components/button'
import { t } from '#/i18n'
import { BleDManager } from '#/shell/bluetooth'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { formatString } from '#/shell/text'
import { type RootState } from '#/state/rootState'

import { deviceName } from '../catalogue/pumpModels'
import { PumpPicture } from '../catalogue/PumpPicture'
import { sayRegistrationFailed, showNewPump } from '../setup/registration'
import { pictureSize, SetupStep, Stage } from '../setup/SetupStep'
import { WideButton } from '../WideButton'

import { pairPump, type PairingStep, setupDuration } from './pairPump'
import { TimedBar } from './TimedBar'

/** The link needs about this long, so that the pump's page opens with the pump connected. */
const linkingTime = 2100

/** Connects the found pump, registers it and goes on to its page. */
export function BleConnectionCompleteScreen() {
  const { device, name } = useAppRoute<'BleConnectionCompleteScreen'>().params
  const navigation = useAppNavigation()
  const isInFront = useIsFocused()
  const store = useStore<RootState>()
  const [attempt, setAttempt] = useState(0)
  const [step, setStep] = useState<PairingStep>({ kind: 'settingUp' })

  // The function that pairPump returns is the clean-up, so leaving the screen for good gives up a
  // set-up that is still under way. `attempt` isn't read inside; it is listed so that a retry runs
  // the effect again.
  useEffect(
    () =>
      pairPump(store, BleDManager.getBleManagerInstance(), device, (next) => {
        setStep(next)
        if (next.kind === 'failed') sayRegistrationFailed()
      }),
    [store, device, attempt],
  )

  const pump = step.kind === 'registered' ? step.pump : undefined
  const showPump = useEffectEvent(() =>
    showNewPump(navigation, { item: { ...pump, isConnected: true }, pumpName: pump?.name }),
  )
  // The wait counts only while the screen is in front: if another covers it, the timer is cleared,
  // and the 2100 ms start over on return. Without this the page could open over whatever the user
  // went to.
  useEffect(() => {
    if (!pump || !isInFront) return undefined
    const timer = setTimeout(() => showPump(), linkingTime)
    return () => clearTimeout(timer)
  }, [pump, isInFront])

  // pairPump doesn't report `settingUp` itself, so without the first line the retry button would
  // stay until the next step.
  function tryAgain() {
    setStep({ kind: 'settingUp' })
    setAttempt(attempt + 1)
  }

  const footers = {
    settingUp: <TimedBar label={t('bluetooth.setting_up')} duration={setupDuration} />,
    registering: waiting,
    registered: waiting,
    failed: <WideButton title={t('generic.retry')} onPress={tryAgain} />,
  }
  return (
    <SetupStep
      name="ble_connection_complete_screen"
      message={formatString(t('bluetooth.confirm_pump_found_sub_title'), deviceName(name))}
      footer={footers[step.kind]}
    >
      <Stage>
        <PumpPicture name={name} size={pictureSize} animated />
      </Stage>
    </SetupStep>
  )
}

/** As high as the bar, so that the picture stays in its place. */
const waiting = (
  <View style={{ height: 48, justifyContent: 'center' }}>
    <LoadingSpinner doNotFill />
  </View>
)
