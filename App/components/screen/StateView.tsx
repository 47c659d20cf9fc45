/*
 * Draws one of three states, told apart by `state`. Loading returns early with a spinner; empty
 * and failed share one layout of drawing, title, message and button, and differ in where the
 * button comes from and in the role of the message.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { Button, LoadingSpinner } from '#/components/button'
import { t } from '#/i18n'

/**
 * An empty state must bring its own message, so the general error text can appear for a failure
 * alone.
 */
type Props =
  | { state: 'loading' }
  | { state: 'empty'; message: string; title?: string; drawing?: ReactNode; action?: Action }
  | { state: 'failed'; onRetry: () => void; message?: string; title?: string; drawing?: ReactNode }

interface Action {
  title: string
  onPress: () => void
}

/** Stands in the place of content that is still loading, is empty, or could not be had. */
export function StateView(props: Props) {
  if (props.state === 'loading') {
    return (
      <View style={styles.area}>
        <LoadingSpinner doNotFill />
      </View>
    )
  }
  // TypeScript narrows `props` through this constant: `onRetry` can be read where it is true,
  // `action` where it is false.
  const hasFailed = props.state === 'failed'
  const action = hasFailed ? { title: t('generic.retry'), onPress: props.onRetry } : props.action
  return (
    <View style={styles.area}>
      {props.drawing}
      {props.title && (
        <AppText role="heading" font="bold_18" align="center">
          {props.title}
        </AppText>
      )}
      <AppText role={hasFailed ? 'alert' : undefined} color="secondaryText" align="center">
        {props.message ?? t('generic.error_message')}
      </AppText>
      {action && <Button {...action} style={styles.button} />}
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 24 },
  button: { minWidth: 160, minHeight: 48, marginTop: 8, paddingHorizontal: 24, borderRadius: 10 },
})
