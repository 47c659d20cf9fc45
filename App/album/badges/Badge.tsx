import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { paint } from '#/Images/Disc'
import { FancyBadgeDrawing, ribbon } from '#/Images/fancyBadges'
import { type BadgeName } from '#/shell/constants/badges'

/** A badge with its name on the ribbon. It is a picture, so the name doesn't grow with the system's font. */
export function Badge({ name, size }: { name: BadgeName; size: number }) {
  const fontSize = size * Math.min(0.085, 1.22 / name.length)
  return (
    <View style={{ width: size, height: size }}>
      <FancyBadgeDrawing name={name} size={size} />
      <View style={[styles.ribbon, { top: size * ribbon.top, height: size * ribbon.height }]}>
        <AppText
          font="bold_16"
          align="center"
          maxFontSizeMultiplier={1}
          style={{ color: paint.ink, fontSize, lineHeight: fontSize * 1.4 }}
        >
          {name}
        </AppText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  ribbon: { position: 'absolute', start: 0, end: 0, justifyContent: 'center' },
})
