/*
 * Shows three kinds side by side as a radio group. The choice lives with the caller: it comes in
 * as `chosen`, and a touch only reports through `onChoose`.
 */
import { Pressable, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { NappyDrawing, type NappyKind } from '#/Images/nappies'

/**
 * The order is that on the screen. Each word is also part of two translation keys: 'pee' gives
 * `accessibility_labels.pee_icon` and `nappy_tracking.pee`, so another kind needs both texts as
 * well as a drawing.
 */
const kinds = ['pee', 'poo', 'both'] as const

interface Props {
  chosen: NappyKind
  onChoose: (kind: NappyKind) => void
}

/** What was in the nappy. */
export function KindRow({ chosen, onChoose }: Props) {
  const { isDark } = useAppearance()
  // One comparison with `chosen` drives the checked state, the drawing and the bold text, so they
  // can't disagree.
  return (
    <View role="radiogroup" aria-label={t('nappy_tracking.type')} style={styles.row}>
      <AppText font="bold_16">{t('nappy_tracking.type')}</AppText>
      <View style={styles.kinds}>
        {kinds.map((kind) => (
          <Pressable
            key={kind}
            role="radio"
            aria-label={t(`accessibility_labels.${kind}_icon`)}
            aria-checked={kind === chosen}
            onPress={() => onChoose(kind)}
            style={styles.kind}
          >
            <NappyDrawing kind={kind} size={70} isChosen={kind === chosen} isDark={isDark} />
            <AppText font={kind === chosen ? 'bold_14' : 'regular_14'}>
              {t(`nappy_tracking.${kind}`)}
            </AppText>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  kinds: { flex: 1, flexDirection: 'row', justifyContent: 'space-evenly' },
  kind: { alignItems: 'center', gap: 6 },
})
