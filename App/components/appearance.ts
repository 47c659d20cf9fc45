/** The colours of boxes, sheets and cards in the theme that the phone shows. */
import { Colors } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

const light = { isDark: false, surface: Colors.white, text: Colors.rgb_000000 } as const
const dark = { isDark: true, surface: Colors.rgb_000000, text: Colors.white } as const

export type Appearance = typeof light | typeof dark

/** Every theme but "dark" is a light one. */
export function appearanceOf(themeSelected: string | null | undefined): Appearance {
  return themeSelected === 'dark' ? dark : light
}

export function useAppearance(): Appearance {
  return appearanceOf(useAppSelector((state) => state.app.themeSelected))
}
