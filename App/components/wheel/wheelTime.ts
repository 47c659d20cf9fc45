/*
 * Converts between a count of seconds and the places of the three wheels, leaving the arithmetic
 * to the shared date helpers.
 */
import { getTotalMinHoursInSec, timeConvert } from '#/shell/dates'

import { type WheelValues } from './WheelPicker'

/** Where the wheels stand for so many seconds. */
export function wheelsOf(seconds: number): WheelValues {
  const { rhours: hours, rminutes: mins, rSeconds: sec } = timeConvert(seconds)
  return { hours, mins, sec }
}

export const secondsOnWheels = ({ hours, mins, sec }: WheelValues) =>
  getTotalMinHoursInSec(hours, mins, sec)
