/*
 * Holds the colours of the charts and answers which one a series gets. Charts ask by kind,
 * position of the series and theme; the sets hold names, which are looked up in the palette, so a
 * misspelt name fails to compile. The edge colour is computed from the fill and not stored.
 */
import { type TrackingKind } from '#/Images/trackings'

export const chartPalette = {
  palePink: '#eecad7',
  pastalPink: '#efdae3',
  lightBlue: '#bce9fd',
  pastalBlue: '#daeffa',
  paleRed: '#ffe0d3',
  pastalRed: '#fae7dd',
  palePurple: '#eddced',
  pearlBlue: '#d9ddde',
  mauveWhite: '#e0e4e5',
  bleachWhite: '#e0edcd',
  whiteLilac: '#eaf2de',
  copper: '#f9e3d7',
  copperLight: '#fae7dd',
  tintIceColor: '#cdf6f7',
  pastleOrange: '#fdf1d2',
  paleOrange: '#f5e3b7',
  iceLandscape: '#baf4f5',
  twilightGrey: '#d1d6d7',
  palatinatePurple: '#d0b4cd',
  sugarCane: '#eddced',
  hawkesBlue: '#fbe7c2',
  silverSand: '#c2c5c6',
  lightGreen: '#bcffe0',
  yellow: '#fecd00',
  cyanGrey: '#898d8d',
  lightCyanGrey: '#898d8d99',
  midCyanGrey: '#898d8d33',
} as const

type Name = keyof typeof chartPalette

/** For each series of a chart, its colour in the light theme and in the dark one. */
const colorSets = {
  breastfeeding: [
    ['pastalRed', 'paleRed'],
    ['palePurple', 'palePurple'],
  ],
  pumping: [
    ['pastalPink', 'palePink'],
    ['pastalBlue', 'lightBlue'],
  ],
  bottle: [
    ['mauveWhite', 'pearlBlue'],
    ['whiteLilac', 'bleachWhite'],
    ['copperLight', 'copper'],
  ],
  nappy: [
    ['mauveWhite', 'twilightGrey'],
    ['tintIceColor', 'iceLandscape'],
    ['pastleOrange', 'paleOrange'],
  ],
  sleep: [['pastalBlue', 'lightBlue']],
  weight: [['sugarCane', 'palatinatePurple']],
  length: [['pastleOrange', 'hawkesBlue']],
  contraction: [
    ['mauveWhite', 'silverSand'],
    ['tintIceColor', 'tintIceColor'],
  ],
} satisfies Partial<Record<TrackingKind, [Name, Name][]>>

/**
 * Only kinds with a colour set are allowed, since `satisfies` keeps the exact keys of `colorSets`.
 */
export type ChartKind = keyof typeof colorSets

/**
 * `series` counts from 0 in the order of the chart's series. The second one of pumping in the dark
 * theme is 'lightBlue', '#bce9fd'; a position beyond the set falls back to grey.
 */
export function seriesColor(kind: ChartKind, series: number, isDark: boolean): string {
  return chartPalette[colorSets[kind][series]?.[isDark ? 1 : 0] ?? 'cyanGrey']
}

/** A deeper shade of a pastel colour. Without such an edge, a thin bar is lost on white. */
export function edgeOf(color: string): string {
  // Expects '#rrggbb'. A further pair for opacity would be ignored.
  const channels = [1, 3, 5].map((start) => parseInt(color.slice(start, start + 2), 16))
  // Triples each channel's distance from white, then darkens by 15%. '#efdae3' is 239, 218, 227,
  // which becomes 207, 144, 171 and ends as rgb(176, 122, 145). Channels of 193 or less are held
  // at 70 before the darkening, as the tripled distance could take them below zero.
  const deeper = channels.map((value) => Math.round(Math.max(70, 255 - (255 - value) * 3) * 0.85))
  return `rgb(${deeper.join(', ')})`
}
