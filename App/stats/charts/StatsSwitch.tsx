/*
 * Wraps SwitchButton with default colours, of which the font colour follows the theme.
 */
import { type ComponentProps } from 'react'

import { useAppearance } from '#/components/appearance'
import { SwitchButton } from '#/components/selectors'
import { Colors } from '#/shell/theme'

/** A two-way switch in the colours of the statistics. */
export function StatsSwitch(props: ComponentProps<typeof SwitchButton>) {
  const { text } = useAppearance()
  // The active label has a fixed colour because its button stays white in either theme. `props`
  // come last, so a caller can override these defaults.
  return (
    <SwitchButton
      numberOfLines={1}
      switchBorderRadius={8}
      switchBorderColor="transparent"
      switchBackgroundColor={Colors.rgb_898d8d33}
      btnBorderColor="transparent"
      btnBackgroundColor={Colors.white}
      fontColor={text}
      activeFontColor={Colors.rgb_000000}
      {...props}
    />
  )
}
