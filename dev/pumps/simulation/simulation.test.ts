import { execFile } from 'node:child_process'

/** `EVERY=1 npx jest dev/pumps/simulation` leaves out no step, and takes an hour or two. */
const every = process.env.EVERY ?? '307'
const patience = (process.env.EVERY ? 180 : 4) * 60_000

test(
  'wherever the link breaks or the app is killed, every session arrives once with its own amounts',
  async () => {
    const output = await new Promise<string>((resolve) => {
      const args = ['tsx', 'dev/pumps/simulation/main.ts', `--every=${every}`]
      execFile('npx', args, { timeout: patience }, (_error, out, problems) =>
        resolve(out + problems),
      )
    })
    expect(output).toContain('every session arrived once.')
  },
  patience + 10_000,
)
