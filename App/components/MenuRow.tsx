import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'

interface Props {
  title: string
  subtitle?: string
  drawing?: ReactNode
  onPress: () => void
}

/** A row of a menu that leads somewhere. */
export function MenuRow({ title, subtitle, drawing, onPress }: Props) {
  const { secondaryText } = useAppearance()
  return (
    <Touchable onPress={onPress} style={styles.row}>
      {drawing}
      <View style={styles.texts}>
        <AppText font="bold_16">{title}</AppText>
        {subtitle && (
          <AppText font="regular_14" color="secondaryText">
            {subtitle}
          </AppText>
        )}
      </View>
      <Icon name="next" size={20} color={secondaryText} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
    paddingHorizontal: 16,
  },
  texts: { flex: 1, gap: 2 },
})
