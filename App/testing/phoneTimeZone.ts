import { runInThisContext } from 'node:vm'

/** The phone comes into another zone. */
export function enterTimeZone(name: string): void {
  // Jest gives a test a copy of the environment; the clock goes by the real one.
  runInThisContext(`process.env.TZ = ${JSON.stringify(name)}`)
}

/** While the tests of this file run, the phone's clock shows this zone. */
export function setPhoneTimeZone(zone: string): void {
  const previous = Intl.DateTimeFormat().resolvedOptions().timeZone
  beforeAll(() => enterTimeZone(zone))
  afterAll(() => enterTimeZone(previous))
}
