/*
 * Holds the pressable frame of an option and the style sheet that the row and grid selectors
 * share. The button keeps no state: its parent says whether it is selected, handles the press and
 * supplies the content, text colours included.
 */
import { type ReactNode } from 'react'
import { Pressable, StyleSheet } from 'react-native'

import { Colors, Fonts } from '#/shell/theme'

import { type OptionStyles } from './options'

interface Props extends OptionStyles {
  isSelected: boolean
  isLocked?: boolean
  onPress: () => void
  children: ReactNode
}

/** One option of several, of which one can be chosen. */
export function OptionButton({ isSelected, isLocked, onPress, children, ...styles }: Props) {
  // In the style list a later entry wins. A background in `buttonContainerStyle` therefore hides
  // the built-in difference between selected and unselected, unless the active and inactive styles
  // set their own.
  return (
    <Pressable
      role="radio"
      aria-checked={isSelected}
      disabled={isLocked}
      onPress={onPress}
      style={[
        CustomOptionSelectorStyles.button,
        isSelected ? CustomOptionSelectorStyles.active : CustomOptionSelectorStyles.inactive,
        styles.buttonContainerStyle,
        isSelected ? styles.buttonContainerActiveStyle : styles.buttonContainerInactiveStyle,
      ]}
    >
      {children}
    </Pressable>
  )
}

/**
 * Three cells of 33.33% come to 99.99% and fit in one row; rounded up to 34% they would take 102%,
 * and the third would wrap.
 */
export const CustomOptionSelectorStyles = StyleSheet.create({
  row: { flexDirection: 'row' },
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: '33.33%' },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 44,
    minHeight: 44,
    marginStart: 10,
    padding: 5,
    borderRadius: 7,
  },
  active: { backgroundColor: Colors.rgb_767676 },
  inactive: { backgroundColor: Colors.rgb_f5f5f5 },
  label: { ...Fonts.style.regular_16, textAlign: 'center' },
  label2: { ...Fonts.style.regular_12, textAlign: 'center' },
  activeText: { color: Colors.white },
  inactiveText: { color: Colors.rgb_898d8d },
  forcedBlack: { color: Colors.rgb_000000 },
})
