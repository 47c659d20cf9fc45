/** Bold texts, compared with what they look like without their weight. */
import { expect, test } from './app'

for (const { locale, label, isBolder } of [
  { locale: 'en-GB', label: 'CONTINUE', isBolder: false },
  // The system draws it, since the app's typeface has no Arabic.
  { locale: 'ar-EG', label: 'متابعة', isBolder: true },
]) {
  test.describe(`the weight of a bold text in ${locale}`, () => {
    test.use({ locale })
    test(isBolder ? 'makes it bold' : 'is that of the typeface', async ({ openPhone }) => {
      const phone = await openPhone()
      const text = phone.getByText(label, { exact: true })
      await expect(text).toBeVisible()
      await phone.evaluate(() => document.fonts.ready)
      const shown = await text.screenshot()
      await text.evaluate(({ style }) => style.setProperty('font-weight', '400', 'important'))
      expect((await text.screenshot()).equals(shown)).toBe(!isBolder)
    })
  })
}
