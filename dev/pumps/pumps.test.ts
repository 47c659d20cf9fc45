/*
 * Checks, byte by byte, how two simulated pumps guard their data: one wants an access frame made
 * from its address, the other a confirmation. Both tests start from a pump with one known session,
 * reached through a `Central`. Notifications pile up as hex in `heard`, so a test must subscribe
 * before it writes the command whose answer it expects.
 */
import { createHash } from 'node:crypto'

import { replaceClock } from '#/platform/clock'

import { Central } from './Central'
import { type ModelKey } from './models'
import { Pump } from './Pump'

/** A pump with one stored session: number 0x0102, begun at 0x65000000, 754 seconds at level 4. */
async function connected(model: ModelKey) {
  const pump = new Pump(model).switchOn()
  pump.nextIndex = 0x0102
  // The clock stands at the end of the session, 754 seconds after its start, because `minutesAgo:
  // 0` means that it has just ended.
  const restoreClock = replaceClock(() => (0x65000000 + 754) * 1000)
  pump.record({ seconds: 754, minutesAgo: 0, level: 4, phase: 'expression' })
  restoreClock()
  const central = new Central([pump])
  const device = await central.connect(central.idOf(pump))
  const heard: string[] = []
  return {
    heard,
    device,
    listen: (service: string, uuid: string) =>
      device.subscribe({ service, uuid }, (value) =>
        heard.push(Buffer.from(value).toString('hex')),
      ),
    write: (service: string, uuid: string, hex: string) =>
      device.write({ service, uuid }, Buffer.from(hex, 'hex')),
  }
}

test('a newer pump says nothing until it has the access frame of its own address', async () => {
  const { heard, listen, write } = await connected('OrrinTavlo')
  const uuid = (last: number) => `0000000${last}-ad0f-4013-9374-00001ade3e00`
  const command = (hex: string) => write(uuid(0), uuid(2), hex)
  // Four zero bytes, then the MD5 digest of the address as text.
  const access = (address: string) => `00000000${createHash('md5').update(address).digest('hex')}`
  await listen(uuid(0), uuid(3))

  await expect(command(access('C4:A1:5E:20:00:05'))).rejects.toThrow()
  await expect(command('871001030000000102')).rejects.toThrow()
  expect(heard).toEqual([])

  await command(access('C4:A1:5E:20:00:04'))
  await expect(command('831001030000000102')).rejects.toThrow()
  await command('871001030000000102')
  // Little-endian: 0201 is the number 0x0102, 00000065 the start and f202 the 754 seconds.
  expect(heard.slice(-2)).toEqual(['8711020100000065f20203000000010000000000', '871006000101'])
})

test('the older pump gives its live values only after the right confirmation', async () => {
  const { heard, device, listen, write } = await connected('Verdane')
  const uuid = (first: string) => `${first}-9FAF-4449-B99B-00001ADE3E00`
  const confirm = (hex: string) =>
    write('2e0f0000-1893-474e-b1de-00001ade3e00', uuid('f6710100'), hex)
  const battery = () => device.read({ service: '180F', uuid: '2A19' })

  await expect(confirm('01')).rejects.toThrow()
  await expect(battery()).rejects.toThrow()
  await confirm('00')
  expect([...(await battery())]).toEqual([80])

  await listen(uuid('4ed10000'), uuid('4ed10200'))
  await write(uuid('4ed10000'), uuid('4ed10100'), '01030100000102')
  // The same session big-endian: 0102, 65000000, 02f2.
  expect(heard).toEqual(['01026500000002f204010103840100'])
})
