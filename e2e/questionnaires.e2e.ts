import { expect, test } from './app'
import { openScreen } from './phone'

test('both questionnaires lead to their results, also after a refused submission', async ({
  openAt,
  server,
}) => {
  const phone = await openAt('TestsScreen')
  const button = (name: string) => phone.getByRole('button', { name, exact: true })
  const question = (number: number) => phone.getByRole('radiogroup', { name: `question${number}` })
  const sent = (kind: string) =>
    server.store.all('submissions').find(({ id }) => id.startsWith(kind))?.body

  await phone.getByRole('button', { name: /Breastfeeding Confidence/ }).click()
  await question(1).getByTestId('step-track').click()
  await question(2).getByRole('radio', { name: 'One Star' }).click()
  await expect(button('SUBMIT')).toBeDisabled()
  const track = question(3).getByTestId('step-track')
  await track.hover()
  await phone.mouse.down()
  const { x = 0, y = 0, width = 0 } = (await track.boundingBox()) ?? {}
  await phone.mouse.move(x + width - 10, y + 22, { steps: 6 })
  await phone.mouse.up()

  server.faults.add({ matching: '/answer', times: 1, reply: 'refuse' })
  await button('SUBMIT').click()
  await phone.getByRole('alertdialog', { name: 'Failure' }).getByRole('button').click()
  await button('SUBMIT').click()
  await expect(phone.getByText(/some low scores/)).toBeVisible()
  expect(sent('confidence')).toMatchObject({
    answers: [{ value: 'Three Stars' }, { value: 'One Star' }, { value: 'Five Stars' }],
  })
  await button('When feeding hurts').click()
  await expect(phone.getByRole('heading', { name: 'When feeding hurts' })).toBeVisible()
  await button('Back').click()
  await button('FINISH').click()
  await expect(phone.getByText('MY BABY')).toBeVisible()

  await phone.evaluate(() => (localStorage['kv:cp_notification_firedate'] = '2099-01-01'))
  await openScreen(phone, { route: 'ContentPersonalizationScreen' })
  await phone.getByRole('radio', { name: 'No', exact: true }).click()
  await expect(phone.getByRole('radio')).toHaveText(['Yes', 'No', /A minute/, /A quiet/])
  await phone.getByRole('radio', { name: 'Yes' }).click()
  for (const name of ['Sleep', 'Feeding', 'Pumping']) {
    await phone.getByRole('checkbox', { name }).click()
  }
  await phone.getByRole('button', { name: /When do you expect/ }).click()
  await button('OK').click()
  await phone.getByRole('radio', { name: 'A minute or two' }).click()
  await button('SUBMIT').click()
  await button('GET STARTED!').click()
  await expect(phone.getByText('MY BABY')).toBeVisible()
  const values = [
    'Yes',
    ['Sleep', 'Feeding', 'Pumping'],
    expect.stringMatching(/^\d{10}$/),
    'A minute or two',
  ]
  expect(sent('interests')).toMatchObject({ answers: values.map((value) => ({ value })) })
  expect(await phone.evaluate(() => localStorage['kv:cp_notification_firedate'])).toBeUndefined()
})
