import { StyleSheet } from 'react-native'

import { Button } from '#/components/button'

/** The one button at the foot of a questionnaire or its result. */
export function FootButton(props: { title: string; disabled?: boolean; onPress: () => void }) {
  return <Button {...props} style={styles.button} />
}

const styles = StyleSheet.create({
  button: {
    alignSelf: 'center',
    width: '80%',
    minHeight: 48,
    marginVertical: 12,
    borderRadius: 10,
  },
})
