import { type ReactNode } from 'react'
import { View } from 'react-native'

import { HeaderPumpSetup } from '#/account/AuthStackHeaders'
import { useAppearance } from '#/components/appearance'
import { Button } from '#/components/button'
import { SliderIndicator } from '#/components/pageIndicator'
import { Screen, type ScreenProps, StateView } from '#/components/screen'

import { formStyles } from './formStyles'

interface Props extends Pick<ScreenProps, 'name' | 'isBusy' | 'scrollRef' | 'children'> {
  /** Shows only a spinner. */
  isLoading?: boolean
  /** Which of the two steps of an American sign-up this is. */
  step?: 0 | 1
  aboveButton?: ReactNode
  button: string
  /** Without it the button is disabled. */
  onNext: (() => void) | undefined
}

/** For a screen that the phone's back key must not leave. */
export const stay = () => undefined

/** A page of questions after the sign-up. Its button is the only way on, and there is none back. */
export function SetupStep({ isLoading, step, aboveButton, button, onNext, ...screen }: Props) {
  const { accent, disabled } = useAppearance()
  const footer = (
    <View style={formStyles.footer}>
      {aboveButton}
      {step !== undefined && (
        <SliderIndicator
          itemCount={2}
          currentIndex={step}
          indicatorActiveColor={accent}
          indicatorInActiveColor={disabled}
        />
      )}
      <Button
        title={button}
        disabled={!onNext || screen.isBusy}
        onPress={onNext}
        style={formStyles.button}
      />
    </View>
  )
  return (
    <Screen
      {...screen}
      onBack={stay}
      header={<HeaderPumpSetup />}
      footer={!isLoading && footer}
      contentStyle={formStyles.content}
    >
      {isLoading ? <StateView state="loading" /> : screen.children}
    </Screen>
  )
}
