import { type CustomVolumeSliderProps } from '#/components/ruler'

/** How the ruler of a unit is marked. */
export interface UnitMarks extends Required<
  Pick<CustomVolumeSliderProps, 'multiplicity' | 'range' | 'decimalPlaces'>
> {
  /** By hand the ruler chooses marks only; what lies between them is typed. */
  isCoarse?: boolean
}

export const unitMarks = {
  ml: { multiplicity: 10, range: 50, decimalPlaces: 0 },
  oz: { multiplicity: 0.25, range: 1, decimalPlaces: 2, isCoarse: true },
  cm: { multiplicity: 1, range: 5, decimalPlaces: 1 },
  inch: { multiplicity: 0.5, range: 1, decimalPlaces: 1 },
  Kg: { multiplicity: 0.05, range: 0.25, decimalPlaces: 3 },
  lb: { multiplicity: 0.25, range: 1, decimalPlaces: 2 },
} as const satisfies Record<string, UnitMarks>

export type MeasuringUnit = keyof typeof unitMarks

/** The last mark of a ruler: the first one that isn't below the maximum. */
export function lastMark(maximum: number, step: number): number {
  return Number((Math.ceil(maximum / step - 1e-6) * step).toFixed(3))
}
