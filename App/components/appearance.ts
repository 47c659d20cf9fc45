/** The app's colours by role, in the theme that the phone shows. */
import { use, useSyncExternalStore } from 'react'
import { ReactReduxContext } from 'react-redux'

import { Colors } from '#/shell/theme'
import { type RootState } from '#/state/rootState'

const lightColors = {
  /** A screen, a sheet, a dialog. */
  surface: Colors.white,
  /** The ground of a screen that is made of cards. */
  page: Colors.rgb_f5f5f5,
  /** A card, on `page`. */
  raised: Colors.white,
  /** A tinted area on `surface`: a box, a chip, the track of a switch. */
  inset: Colors.rgb_f5f5f5,
  text: Colors.rgb_000000,
  /** Captions, hints and placeholders. */
  secondaryText: Colors.rgb_646363,
  /** Dividers and frames. */
  line: Colors.rgb_d8d8d8,
  /** Fills and icons. Too pale for a text on white: that takes `accentText`. */
  accent: Colors.rgb_ffcd00,
  accentText: Colors.rgb_000000,
  /** A text or icon on `accent`, or on one of the pastel colours. */
  onAccent: Colors.rgb_000000,
  danger: Colors.rgb_e80202,
  disabled: Colors.rgb_b9b9b9,
}

export type ColorRole = keyof typeof lightColors

export interface Appearance extends Record<ColorRole, string> {
  /** For drawings, which come in two versions. */
  isDark: boolean
  /** Chooses between two colours that belong to one view alone and fit no role. */
  pick: (light: string, dark: string) => string
}

const light: Appearance = { ...lightColors, isDark: false, pick: (color) => color }

const dark: Appearance = {
  surface: Colors.rgb_000000,
  page: Colors.rgb_000000,
  raised: Colors.rgb_1A1C1C,
  inset: Colors.rgb_1A1C1C,
  text: Colors.white,
  secondaryText: Colors.rgb_b9b9b9,
  line: Colors.rgb_4A4B4B,
  accent: Colors.rgb_ffcd00,
  accentText: Colors.rgb_ffcd00,
  onAccent: Colors.rgb_000000,
  danger: Colors.rgb_e73536,
  disabled: Colors.rgb_646363,
  isDark: true,
  pick: (_, color) => color,
}

/** Every theme but "dark" is a light one. */
export function appearanceOf(themeSelected: string | null | undefined): Appearance {
  return themeSelected === 'dark' ? dark : light
}

const neverChanges = () => () => undefined

/** Light where there is no store: a view that needs nothing else of it can be drawn by itself. */
export function useAppearance(): Appearance {
  const store = use(ReactReduxContext)?.store
  return useSyncExternalStore(store?.subscribe ?? neverChanges, () => {
    const state: RootState | undefined = store?.getState()
    return appearanceOf(state?.app.themeSelected)
  })
}
