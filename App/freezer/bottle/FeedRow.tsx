/*
 * Shows what a bottle can hold as a row of tiles; the choice itself belongs to the caller, whose
 * `chosen` and `onChoose` go straight to `TypeTiles`.
 */
import { useAppearance } from '#/components/appearance'
import { TypeTiles } from '#/components/entry'
import { t } from '#/i18n'
import { FeedDrawing, type FeedKind } from '#/Images/milk'

/**
 * `as const` keeps the texts as literal types, so the keys built from them can be checked. Mind
 * the case: the kind 'breastMilk' has the caption key 'breastmilk'.
 */
const tiles = [
  { kind: 'breastMilk', caption: 'breastmilk', label: 'breast_milk_selector' },
  { kind: 'mix', caption: 'mix', label: 'mix_milk_selector' },
  { kind: 'formula', caption: 'formula', label: 'milk_formula_selector' },
] as const

interface Props {
  chosen: FeedKind
  onChoose: (kind: FeedKind) => void
}

/** What was in the bottle. */
export function FeedRow(props: Props) {
  const { isDark } = useAppearance()
  return (
    <TypeTiles
      {...props}
      title={t('bottle_tracking.type')}
      tiles={tiles.map(({ kind, caption, label }) => ({
        kind,
        caption: t(`bottle_tracking.${caption}`),
        label: t(`accessibility_labels.${label}`),
      }))}
      drawing={(kind, isChosen) => <FeedDrawing {...{ kind, isChosen, isDark }} size={70} />}
    />
  )
}
