/*
 * Draws a full-width bar whose one button dismisses the keyboard. KeyboardBar ties it to a field
 * through the id, so the same string has to reach that field as its barId.
 */
import { Keyboard, Pressable, StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

import { barHeight } from './fieldStyles'
import { KeyboardBar } from './KeyboardBar'

/** Puts the keyboard away: several of the iOS keyboards have no key for it. */
export function DoneBar({ id }: { id: string }) {
  return (
    <KeyboardBar id={id}>
      <Pressable role="button" onPress={() => Keyboard.dismiss()} style={styles.bar}>
        <AppText font="bold_18" style={styles.done}>
          {t('generic.done')}
        </AppText>
      </Pressable>
    </KeyboardBar>
  )
}

/**
 * The height is shared with the web KeyboardBar, which shortens the page by as much, so change it
 * in fieldStyles.
 */
const styles = StyleSheet.create({
  bar: {
    width: '100%',
    height: barHeight,
    alignItems: 'flex-end',
    justifyContent: 'center',
    backgroundColor: Colors.rgb_F9F8F8,
  },
  done: {
    marginHorizontal: 10,
    letterSpacing: 0.3,
    color: Colors.rgb_ffcd00,
  },
})
