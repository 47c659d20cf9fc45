import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'

/** A part of a session's screen, under its title. */
export function FormSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <AppText font="bold_16">{title}</AppText>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ section: { gap: 8 } })
