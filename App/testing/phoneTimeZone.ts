import { runInThisContext } from 'node:vm'

/** While the tests of this file run, the phone's clock shows this zone. */
export function setPhoneTimeZone(zone: string): void {
  // Jest gives a test a copy of the environment; the clock goes by the real one.
  const show = (name: string) => runInThisContext(`process.env.TZ = ${JSON.stringify(name)}`)
  const previous = Intl.DateTimeFormat().resolvedOptions().timeZone
  beforeAll(() => show(zone))
  afterAll(() => show(previous))
}
