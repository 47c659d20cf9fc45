/*
 * Collects a pain level and an optional note in local state, and hands both to `onSubmit` in one
 * call. It saves nothing itself: its owner hides it during the save, and shows it again with
 * `hasFailed` if that goes wrong. The state belongs to this component and not to the overlay's
 * content, so it lasts as long as the owner keeps the question mounted.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AlertText } from '#/components/AlertText'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { Overlay, ScrollingContent } from '#/components/dialog'
import { NoteField } from '#/components/entry'
import { PainLevels } from '#/components/entryFields/PainLevels'
import { t } from '#/i18n'
import { type Pain } from '#/services/entries/saveContraction'

interface Props {
  /** What was entered is kept while it is hidden. */
  visible: boolean
  /**
   * Shows the error above the button; the same button then tries again with the answer that is
   * still there.
   */
  hasFailed: boolean
  onSubmit: (pain: Pain) => void
}

/** Asks how much a contraction hurt. Only an answer closes it. */
export function PainQuestion({ visible, hasFailed, onSubmit }: Props) {
  const { surface } = useAppearance()
  // Undefined means not answered yet. Level 0 is a real answer ("None"), so test against
  // undefined: a truth test would refuse it.
  const [painLevel, setPainLevel] = useState<number>()
  const [note, setNote] = useState('')
  return (
    <Overlay visible={visible} label={t('contractions.pain')}>
      <View style={[styles.card, { backgroundColor: surface }]}>
        <ScrollingContent endsInField>
          <View style={styles.content}>
            <AppText role="heading" font="bold_18" align="center">
              {t('contractions.pain')}
            </AppText>
            <PainLevels level={painLevel} onChoose={setPainLevel} />
            <NoteField
              note={note}
              onChange={setNote}
              isLocked={false}
              maxHeight={100}
              capitalizesWords
            />
          </View>
        </ScrollingContent>
        {hasFailed && (
          <AlertText font="regular_14" color="danger" align="center">
            {t('generic.error_message')}
          </AlertText>
        )}
        <Button
          title={t('generic.submit')}
          disabled={painLevel === undefined}
          onPress={() => painLevel !== undefined && onSubmit({ painLevel, note })}
          style={styles.submit}
        />
      </View>
    </Overlay>
  )
}

/**
 * The card can shrink to the room there is; its content scrolls, while the error and the button
 * stay outside the scrolling part.
 */
const styles = StyleSheet.create({
  card: { flexShrink: 1, width: '90%', gap: 20, padding: 14, paddingTop: 22, borderRadius: 20 },
  content: { gap: 16 },
  submit: { minHeight: 52, marginHorizontal: 0, borderRadius: 12 },
})
