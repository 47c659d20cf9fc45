/*
 * Lets the user pick one of five steps by sliding, by tapping the track or by pressing a label. A
 * finger's x goes through stepAt, with the measured width and the reading direction, to become a
 * step. While a slide lasts, the step lives in local state and moves just the display; the parent
 * hears of it through onChoose when the gesture completes. The chosen step itself belongs to the
 * parent and comes back as a prop.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gesture, GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { isRtl } from '#/i18n'

import { stepAt, steps } from './confidenceRules'

interface Props {
  label: string
  labelOfStep: (step: number) => string
  /** Missing until there is an answer. */
  chosen?: number
  onChoose: (step: number) => void
}

/** Five steps to tap or slide along. Screen readers and keyboards choose among the labels below. */
export function StepSlider({ label, labelOfStep, chosen, onChoose }: Props) {
  const { line, accent, raised, secondaryText } = useAppearance()
  // Starts at 1 and not at 0 because stepAt divides by it. The track's onLayout puts in the real
  // width.
  const [width, setWidth] = useState(1)
  const [held, setHeld] = useState<number>()
  // The held step wins for the knob and the bold label, but aria-checked follows chosen, so a
  // slide under way is not announced as an answer.
  const shown = held ?? chosen

  const stepOf = ({ x }: { x: number }) => stepAt(x, width, isRtl())
  // A gesture that was cancelled ends with isComplete false and chooses nothing. On a track 300
  // wide, x = 150 gives 150 / 300 * 5 = 2.5, rounded up to step 3.
  const finish = (place: { x: number }, isComplete: boolean) => {
    if (isComplete) onChoose(stepOf(place))
  }
  // The callbacks set React state, so they must run on the JS thread. Five points sideways start
  // the slide, while ten points up or down first make it fail and leave the movement to the page's
  // scrolling. Clearing held in onFinalize covers cancelled slides too, after which the knob
  // returns to the chosen step.
  const slide = Gesture.Pan()
    .runOnJS(true)
    .activeOffsetX([-5, 5])
    .failOffsetY([-10, 10])
    .onUpdate((place) => setHeld(stepOf(place)))
    .onEnd(finish)
    .onFinalize(() => setHeld(undefined))
  const tap = Gesture.Tap().runOnJS(true).maxDistance(10).onEnd(finish)

  return (
    <View role="radiogroup" aria-label={label}>
      <GestureHandlerRootView style={styles.area}>
        <GestureDetector gesture={Gesture.Race(slide, tap)} touchAction="pan-y">
          <View
            aria-hidden
            testID="step-track"
            collapsable={false}
            onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
            style={styles.track}
          >
            <View style={[styles.line, { backgroundColor: line }]} />
            {steps.map((step) => (
              <View key={step} style={styles.step}>
                {step === shown ? (
                  <View style={[styles.knob, { backgroundColor: accent, borderColor: raised }]} />
                ) : (
                  <View style={[styles.dot, { backgroundColor: secondaryText }]} />
                )}
              </View>
            ))}
          </View>
        </GestureDetector>
      </GestureHandlerRootView>
      <View style={styles.labels}>
        {steps.map((step) => (
          <Touchable
            key={step}
            role="radio"
            aria-checked={step === chosen}
            onPress={() => onChoose(step)}
            style={styles.label}
          >
            <FittedText
              // The bold cut is wider, and has to be fitted anew.
              key={String(step === shown)}
              numberOfLines={2}
              maxFontSizeMultiplier={fontScaleCap.button}
              font={step === shown ? 'bold_12' : 'regular_12'}
              color={step === shown ? 'accentText' : 'secondaryText'}
              align="center"
            >
              {labelOfStep(step)}
            </FittedText>
          </Touchable>
        ))}
      </View>
    </View>
  )
}

/**
 * Five equal steps are each 20% wide, so the centres of the outer two lie at 10% and 90%, where
 * the line starts and ends. Its top of 21 and height of 2 centre it in the track's 44.
 */
const styles = StyleSheet.create({
  area: { alignSelf: 'stretch' },
  track: { flexDirection: 'row', alignItems: 'center', height: 44 },
  line: { position: 'absolute', top: 21, start: '10%', end: '10%', height: 2 },
  step: { flex: 1, alignItems: 'center' },
  dot: { width: 12, height: 12, borderRadius: 6 },
  knob: { width: 36, height: 36, borderWidth: 3, borderRadius: 18 },
  labels: { flexDirection: 'row' },
  label: { flex: 1, minHeight: 44, paddingHorizontal: 2 },
})
