import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

interface Props {
  itemCount: number
  /** From 0. */
  currentIndex: number
  indicatorStyle?: StyleProp<ViewStyle>
  indicatorContainerStyle?: StyleProp<ViewStyle>
  indicatorActiveColor?: ColorValue
  indicatorInActiveColor?: ColorValue
  indicatorActiveWidth?: number
}

/** A dot for each page of a paging list, the one in view set off by its colour and width. */
export function SliderIndicator(props: Props) {
  return (
    <View style={[SliderIndicatorStyles.container, props.indicatorContainerStyle]}>
      {renderIndicator(
        props.itemCount,
        props.currentIndex,
        props.indicatorStyle,
        props.indicatorActiveColor,
        props.indicatorInActiveColor,
        props.indicatorActiveWidth,
      )}
    </View>
  )
}

/** The dots alone, for a row of the caller's own. */
export function renderIndicator(
  count: number,
  currentIndex: number,
  style?: StyleProp<ViewStyle>,
  activeColor?: ColorValue,
  inactiveColor?: ColorValue,
  activeWidth = 12,
) {
  const active = activeColor && { backgroundColor: activeColor, width: activeWidth }
  const inactive = { backgroundColor: inactiveColor }
  return Array.from({ length: count }, (_, index) => (
    <View
      key={index}
      style={[SliderIndicatorStyles.indicator, style, index === currentIndex ? active : inactive]}
    />
  ))
}

export const SliderIndicatorStyles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center' },
  indicator: { width: 12, height: 12, marginEnd: 8, borderRadius: 10 },
})
