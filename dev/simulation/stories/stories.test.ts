import { execFile } from 'node:child_process'

test('what several phones change of the same things is all there in the end', async () => {
  const output = await new Promise<string>((resolve) => {
    const args = ['tsx', 'dev/simulation/stories/main.ts']
    // Ends before this test does, so that a story that got stuck is not left behind.
    execFile('npx', args, { timeout: 290_000 }, (_error, out, problems) => resolve(out + problems))
  })
  expect(output).toContain('all end well.')
}, 300_000)
