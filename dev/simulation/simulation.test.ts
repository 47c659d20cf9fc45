import { execFile } from 'node:child_process'
import { Platform } from 'react-native'

/** The simulated phones are the same on both systems: once is enough. */
const testOnce = Platform.OS === 'android' ? test : test.skip

testOnce(
  'two phones and the server agree after everything that can happen between them',
  async () => {
    const output = await new Promise<string>((resolve) => {
      const args = ['tsx', 'dev/simulation/main.ts', '--seeds=12', '--steps=250']
      // Ends before this test does, so that a family that got stuck is not left behind.
      execFile('npx', args, { timeout: 110_000 }, (_error, out, problems) =>
        resolve(out + problems),
      )
    })
    expect(output).toContain('all agree.')
  },
  120_000,
)
