import { startTestApp } from './testApp'
test('x', async () => {
  const { server, store, outcome } = await startTestApp()
  console.log(outcome, store.getState().app)
  await server.close()
})
