/*
 * Lays out a titled row of tiles that act as radio buttons, one for each entry of `tiles`. The
 * choice is held by the caller: a press only reports its kind through `onChoose`, and the tile
 * looks chosen once `chosen` comes back with that kind. The caller also supplies each picture
 * through `drawing`.
 */
import { type ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap, isCramped } from '#/components/fontScale'

interface Props<Kind> {
  title: string
  /** `label` is for screen readers. */
  tiles: readonly { kind: Kind; caption: string; label: string }[]
  /**
   * Called for each tile at every rendering, so it should only draw.
   */
  drawing: (kind: Kind, isChosen: boolean) => ReactNode
  /**
   * While undefined, no tile is checked.
   */
  chosen: Kind | undefined
  /**
   * Also called when the chosen tile is pressed again.
   */
  onChoose: (kind: Kind) => void
  isLocked?: boolean
}

/** The kinds of an entry, as pictures of which one is chosen. */
export function TypeTiles<Kind extends string>(props: Props<Kind>) {
  const { title, tiles, drawing, chosen, onChoose, isLocked } = props
  // Where space is cramped the title stands above the tiles, otherwise beside them.
  return (
    <View role="radiogroup" aria-label={title} style={[styles.frame, !isCramped() && styles.row]}>
      <AppText font="bold_16">{title}</AppText>
      <View style={styles.tiles}>
        {tiles.map(({ kind, caption, label }) => (
          <Pressable
            key={kind}
            role="radio"
            aria-label={label}
            aria-checked={kind === chosen}
            disabled={isLocked}
            onPress={() => onChoose(kind)}
            style={styles.tile}
          >
            {drawing(kind, kind === chosen)}
            <FittedText
              font={kind === chosen ? 'bold_14' : 'regular_14'}
              maxFontSizeMultiplier={fontScaleCap.button}
              align="center"
            >
              {caption}
            </FittedText>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { gap: 12 },
  row: { flexDirection: 'row', alignItems: 'center' },
  tiles: { flexGrow: 1, flexShrink: 1, flexDirection: 'row', gap: 4 },
  tile: { flex: 1, alignItems: 'center', gap: 6 },
})
