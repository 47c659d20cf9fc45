/*
 * Offers the three kinds of bottle feed as `TypeTiles`, adding the translated texts and a drawing
 * that suits the light or dark appearance.
 */
import { useAppearance } from '#/components/appearance'
import { TypeTiles } from '#/components/entry'
import { t } from '#/i18n'
import { FeedDrawing, type FeedKind } from '#/Images/milk'

/**
 * The tiles stand in this order. `label` is a key among the accessibility texts.
 */
const tiles = [
  { kind: 'breastMilk', label: 'breast_milk_selector' },
  { kind: 'mix', label: 'mix_milk_selector' },
  { kind: 'formula', label: 'milk_formula_selector' },
] as const

interface Props {
  chosen: FeedKind | undefined
  onChoose: (kind: FeedKind) => void
  isLocked?: boolean
  /**
   * Changes only the visible caption of the first tile: with 'milk' a screen reader still gets the
   * `breast_milk_selector` text.
   */
  breastMilkCaption?: 'breastmilk' | 'milk'
}

/** What was in the bottle. */
export function FeedRow({ breastMilkCaption = 'breastmilk', ...props }: Props) {
  const { isDark } = useAppearance()
  return (
    <TypeTiles
      {...props}
      title={t('bottle_tracking.type')}
      tiles={tiles.map(({ kind, label }) => ({
        kind,
        caption: t(`bottle_tracking.${kind === 'breastMilk' ? breastMilkCaption : kind}`),
        label: t(`accessibility_labels.${label}`),
      }))}
      drawing={(kind, isChosen) => <FeedDrawing {...{ kind, isChosen, isDark }} size={70} />}
    />
  )
}
