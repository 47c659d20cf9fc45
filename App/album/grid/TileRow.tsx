/*
 * Draws one row of the album, either as equal tiles or as the block with the large tile that opens
 * it. TileRow works out the sizes from the window's width, and Tile draws the picture with its
 * tick and reports a press with the whole entry. Neither keeps state: the selection comes from the
 * parent.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { Colors } from '#/shell/theme'
import { type Tracking } from '#/storage/records'

import { AlbumPicture } from '../AlbumPicture'

import { tileLabel, tilesPerRow } from './gridRules'

interface Props {
  entries: readonly Tracking[]
  /** The album's first row: one large tile, and two above each other beside it. */
  isHeaderBlock: boolean
  /** The ids of the entries that are chosen for sharing. Missing outside share mode. */
  selection: readonly string[] | undefined
  onPress: (entry: Tracking) => void
}

const gap = 2

export function TileRow({ entries, isHeaderBlock, selection, onPress }: Props) {
  // The gaps between the tiles are taken off first. A window of 364 gives (364 - 4) / 3 = 120. The
  // large tile is then 2 * 120 + 2 = 242, just as high as two small ones with their gap, and 242 +
  // 2 + 120 fills the width again.
  const size = (useWindowDimensions().width - (tilesPerRow - 1) * gap) / tilesPerRow
  // Keyed by place: the list reuses a row for other entries.
  const tiles = entries.map((entry, place) => (
    <Tile
      key={place}
      entry={entry}
      size={isHeaderBlock && place === 0 ? 2 * size + gap : size}
      isSelected={selection?.includes(entry.id)}
      onPress={onPress}
    />
  ))
  // A last row with fewer entries keeps its tiles at the normal size and leaves the rest blank.
  if (!isHeaderBlock) return <View style={styles.row}>{tiles}</View>
  // With a single entry the column is empty and the large tile stands alone.
  return (
    <View style={styles.row}>
      {tiles[0]}
      <View style={styles.column}>{tiles.slice(1)}</View>
    </View>
  )
}

interface TileProps extends Pick<Props, 'onPress'> {
  entry: Tracking
  size: number
  /**
   * Undefined shows no mark at all, false an empty ring, and true a ticked ring with a frame.
   */
  isSelected: boolean | undefined
}

/**
 * The background shows for as long as AlbumPicture has nothing to draw. The frame and the mark
 * come after the picture so that they lie on top of it.
 */
function Tile({ entry, size, isSelected, onPress }: TileProps) {
  const { inset, accent, onAccent } = useAppearance()
  return (
    <Touchable
      aria-label={tileLabel(t('accessibility_labels.picture_label'), entry)}
      selected={isSelected}
      onPress={() => onPress(entry)}
      style={{ width: size, height: size, backgroundColor: inset }}
    >
      <AlbumPicture id={entry.picture} contentFit="cover" />
      {isSelected && <View style={[styles.frame, { borderColor: accent }]} />}
      {isSelected !== undefined && (
        <View style={[styles.mark, isSelected && { backgroundColor: accent }]}>
          {isSelected && <Icon name="check" size={18} color={onAccent} />}
        </View>
      )}
    </Touchable>
  )
}

/**
 * Each row carries the gap to the next one as its own padding.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap, paddingBottom: gap },
  column: { gap },
  frame: { ...StyleSheet.absoluteFill, borderWidth: 3 },
  mark: {
    position: 'absolute',
    top: 8,
    end: 8,
    width: 26,
    height: 26,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 13,
    borderColor: Colors.white,
    backgroundColor: Colors.rgb_898d8d99,
  },
})
