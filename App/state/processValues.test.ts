/*
 * Checks that a shared value starts from its default and that setting one leaves the others alone.
 */
import { GetterSetter } from './processValues'

test('a value is what was set last, and each has its own', () => {
  // Null only until the first set: the values live as long as the module.
  expect(GetterSetter.getPumpName()).toBeNull()
  GetterSetter.setPumpName('pliva')
  GetterSetter.setPumpId('a1')
  GetterSetter.setSleepContinue(false)
  expect(GetterSetter.getPumpName()).toBe('pliva')
  expect(GetterSetter.getPumpId()).toBe('a1')
  expect(GetterSetter.getParentScreen()).toBeNull()
  expect(GetterSetter.isSleepContinue).toBe(false)
  expect(GetterSetter.isPumpingContinue).toBe(true)
})
