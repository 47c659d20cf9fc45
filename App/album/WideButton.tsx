import { type ComponentProps } from 'react'
import { StyleSheet } from 'react-native'

import { Button } from '#/components/button'

/** The one button at the foot of a screen. */
export function WideButton(props: Omit<ComponentProps<typeof Button>, 'style'>) {
  return <Button {...props} style={styles.button} />
}

const styles = StyleSheet.create({
  button: { minHeight: 48, marginHorizontal: 20, marginVertical: 12, borderRadius: 10 },
})
