import { useAppearance } from '#/components/appearance'
import { SliderIndicator } from '#/components/pageIndicator'

/** The search is the second of the three steps of a pairing. */
export function StepDots() {
  const { accent, line } = useAppearance()
  return (
    <SliderIndicator
      itemCount={3}
      currentIndex={1}
      indicatorStyle={{ width: 8, height: 8, marginStart: 4, marginEnd: 4 }}
      indicatorActiveWidth={20}
      indicatorActiveColor={accent}
      indicatorInActiveColor={line}
    />
  )
}
