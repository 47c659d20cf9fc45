/*
 * Shows the note of the picture in front above the buttons for sharing and deleting. Sharing is
 * passed on at once, while the trash button only opens a question, and onDelete follows when that
 * is confirmed.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { DeleteEntryQuestion } from '#/components/entry'
import { IconButton } from '#/components/IconButton'
import { useNow } from '#/components/useNow'
import { useViewer } from '#/components/useViewer'
import { t } from '#/i18n'
import { isEditable } from '#/shell/authorship'
import { Colors } from '#/shell/theme'
import { type Tracking } from '#/storage/records'

interface Props {
  entry: Tracking
  onShare: (entry: Tracking) => void
  /** Called once the user has confirmed it. */
  onDelete: (entry: Tracking) => void
}

/** The foot of the viewer: the entry's note, and what can be done with the picture. */
export function PictureActions({ entry, onShare, onDelete }: Props) {
  // Depends on the viewer and on the current time, so the trash button can differ from one entry
  // to the next.
  const mayDelete = isEditable(entry, useViewer(), useNow())
  // Holds the entry itself and not just a flag, so the confirmation deletes the one that was asked
  // about, even if another picture has come to the front.
  const [inQuestion, setInQuestion] = useState<Tracking>()
  const close = () => setInQuestion(undefined)
  return (
    <View>
      {/* Its room stays without a note, or the pictures would jump from page to page. */}
      <ScrollView key={entry.id} tabIndex={entry.remark ? 0 : undefined} style={styles.note}>
        <AppText align="center" style={styles.noteText}>
          {entry.remark}
        </AppText>
      </ScrollView>
      <View style={styles.buttons}>
        <IconButton
          name="share"
          size={26}
          color={Colors.white}
          label={t('accessibility_labels.share_label')}
          onPress={() => onShare(entry)}
        />
        {mayDelete && (
          <IconButton
            name="trash"
            size={26}
            color={Colors.white}
            label={t('accessibility_labels.delete')}
            onPress={() => setInQuestion(entry)}
          />
        )}
      </View>
      {inQuestion && <DeleteEntryQuestion onConfirm={() => onDelete(inQuestion)} onClose={close} />}
    </View>
  )
}

/**
 * A ScrollView grows by default; flexGrow 0 with a fixed height keeps the note at 76, and longer
 * notes scroll inside it.
 */
const styles = StyleSheet.create({
  note: { flexGrow: 0, height: 76, marginTop: 12 },
  noteText: { paddingHorizontal: 20, color: Colors.white },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', padding: 8 },
})
