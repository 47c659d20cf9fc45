/*
 * Draws the picture for one entry and lays small badges over its corners, as `marksOf` and
 * `author` tell. A selected row gets a different drawing with no badges at all.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { kindOf } from '#/components/entryKinds'
import { BadSessionBadge, CaregiverBadge, MotherBadge, PumpBadge } from '#/Images/badges'
import { SelectedDrawing } from '#/Images/statistics'
import { TrackingDrawing } from '#/Images/trackings'
import { type Tracking } from '#/storage/records'

import { marksOf } from './rowTexts'

interface Props {
  entry: Tracking
  author: 'mother' | 'caregiver' | undefined
  isSelected: boolean
  size: number
}

/** The picture of an entry's kind, with its marks on the corners. */
export function RowPicture({ entry, author, isSelected, size }: Props) {
  // The hook has to stay above the early return, so that it runs on each render whether or not the
  // row is selected.
  const { isDark } = useAppearance()
  if (isSelected) return <SelectedDrawing size={size} isDark={isDark} />
  const { isBadSession, isFromPump } = marksOf(entry)
  // Without an author this picks the caregiver's badge too, but the check on `author` below keeps
  // it from being drawn.
  const AuthorBadge = author === 'mother' ? MotherBadge : CaregiverBadge
  return (
    <View>
      <TrackingDrawing kind={kindOf(entry) ?? 'bottle'} size={size} isDark={isDark} />
      {author && (
        <View style={styles.author}>
          <AuthorBadge size={20} />
        </View>
      )}
      {isFromPump && (
        <View style={styles.pump}>
          <PumpBadge size={20} />
        </View>
      )}
      {isBadSession && (
        <View style={styles.badSession}>
          <BadSessionBadge size={20} />
        </View>
      )}
    </View>
  )
}

/**
 * Each mark has its own corner, so all three can show at once.
 */
const styles = StyleSheet.create({
  author: { position: 'absolute', top: 0, start: 0 },
  pump: { position: 'absolute', top: 0, end: 0 },
  badSession: { position: 'absolute', bottom: 0, end: 0 },
})
