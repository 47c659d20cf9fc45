/*
 * Lays out the nappy contents as picture tiles: one fixed list gives the order, the drawing and
 * the texts, while the choice and its handler pass through untouched.
 */
import { useAppearance } from '#/components/appearance'
import { TypeTiles } from '#/components/entry'
import { t } from '#/i18n'
import { NappyDrawing, type NappyKind } from '#/Images/nappies'

/**
 * Each name also ends two translation keys: 'pee' needs `nappy_tracking.pee` and
 * `accessibility_labels.pee_icon`.
 */
const kinds = ['pee', 'poo', 'both'] as const

interface Props {
  chosen: NappyKind | undefined
  onChoose: (kind: NappyKind) => void
  isLocked?: boolean
}

/** What was in the nappy. */
export function KindRow(props: Props) {
  const { isDark } = useAppearance()
  return (
    <TypeTiles
      {...props}
      title={t('nappy_tracking.type')}
      tiles={kinds.map((kind) => ({
        kind,
        caption: t(`nappy_tracking.${kind}`),
        label: t(`accessibility_labels.${kind}_icon`),
      }))}
      drawing={(kind, isChosen) => <NappyDrawing {...{ kind, isChosen, isDark }} size={70} />}
    />
  )
}
