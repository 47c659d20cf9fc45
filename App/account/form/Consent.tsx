import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { SwitchTrack } from '#/components/selectors/SwitchTrack'
import { Touchable } from '#/components/Touchable'
import { useAppNavigation } from '#/shell/navigation'

interface Props {
  text: string
  value: boolean
  onChange: (value: boolean) => void
  /** Ends the text. */
  link?: ReactNode
}

/** A switch beside what the user agrees to with it. The text takes no press, as it may hold a link. */
export function Consent({ text, value, onChange, link }: Props) {
  const label = text.replace(/\s+/g, ' ')
  return (
    <View style={styles.row}>
      <Touchable
        role="switch"
        aria-label={label}
        aria-checked={value}
        onPress={() => onChange(!value)}
        style={styles.switch}
      >
        <SwitchTrack isOn={value} />
      </Touchable>
      <AppText font="regular_12" color="secondaryText" style={styles.text}>
        {label}
        {link}
      </AppText>
    </View>
  )
}

/** The part of a text that opens the privacy terms. */
export function TermsLink({ children }: { children: string }) {
  const { navigate } = useAppNavigation()
  return (
    <AppText
      role="link"
      font="bold_12"
      color="accentText"
      onPress={() => navigate('LegalTermsConditions')}
      style={styles.link}
    >
      {children}
    </AppText>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  switch: { minHeight: 48, justifyContent: 'center' },
  text: { flex: 1 },
  link: { textDecorationLine: 'underline' },
})
