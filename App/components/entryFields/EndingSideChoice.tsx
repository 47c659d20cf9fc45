import { t } from '#/i18n'
import { Side } from '#/services/milk/amounts'

import { TitledChoice } from './TitledChoice'

interface Props {
  sides: readonly (keyof typeof Side)[]
  lastBreast: number
  onChange: (lastBreast: number) => void
  isLocked: boolean
}

/** On which side a feed or a pumping session ended. */
export function EndingSideChoice({ sides, lastBreast, onChange, isLocked }: Props) {
  return (
    <TitledChoice<number>
      title={t('breastfeeding_pump.ending_side')}
      options={sides.map((side) => ({ value: Side[side], label: t(`breastfeeding_pump.${side}`) }))}
      chosen={lastBreast}
      onChoose={onChange}
      isLocked={isLocked}
    />
  )
}
