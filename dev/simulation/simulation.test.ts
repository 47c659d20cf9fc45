import { execFile } from 'node:child_process'

import { temperNames } from '../server/temper'

test.each(temperNames)(
  'the phones of a family and the %s server agree in the end, and nobody has undone a change',
  async (temper) => {
    const output = await new Promise<string>((resolve) => {
      const args = [
        'tsx',
        'dev/simulation/main.ts',
        '--seeds=12',
        '--steps=250',
        `--temper=${temper}`,
      ]
      // Ends before this test does, so that a family that got stuck is not left behind.
      execFile('npx', args, { timeout: 290_000 }, (_error, out, problems) =>
        resolve(out + problems),
      )
    })
    expect(output).toContain('all agree, no change is lost.')
  },
  300_000,
)
