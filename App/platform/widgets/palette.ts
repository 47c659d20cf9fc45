/** The widgets follow the system's scheme by themselves, so they get both sets of colours. */
export const palettes = {
  light: { page: '#ffffff', tile: '#f5f5f5', text: '#000000', secondaryText: '#646363' },
  dark: { page: '#1a1c1c', tile: '#373838', text: '#ffffff', secondaryText: '#c2c5c6' },
} as const

export const accent = { fill: '#ffcd00', text: '#000000' } as const

export type Palette = (typeof palettes)[keyof typeof palettes]
