import { isRtl, t } from '#/i18n'
import { endingSides } from '#/shell/entryCodes'

import { TitledChoice } from './TitledChoice'

/** The breasts in the order of a row, where left stands on the left also if the app is mirrored. */
export const breastsInRow = isRtl() ? (['right', 'left'] as const) : (['left', 'right'] as const)

interface Props {
  sides: readonly (keyof typeof endingSides)[]
  lastBreast: number
  onChange: (lastBreast: number) => void
  isLocked: boolean
}

/** On which side a feed or a pumping session ended. */
export function EndingSideChoice({ sides, lastBreast, onChange, isLocked }: Props) {
  return (
    <TitledChoice<number>
      title={t('breastfeeding_pump.ending_side')}
      options={sides.map((side) => ({
        value: endingSides[side],
        label: t(`breastfeeding_pump.${side}`),
      }))}
      chosen={lastBreast}
      onChoose={onChange}
      isLocked={isLocked}
    />
  )
}
