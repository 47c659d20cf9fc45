import { GetterSetter } from './processValues'

test('a value is what was set last, and each has its own', () => {
  expect(GetterSetter.getApiCallCount()).toBeNull()
  GetterSetter.setApiCallCount(0)
  GetterSetter.setPumpId('a1')
  GetterSetter.setSleepContinue(false)
  expect(GetterSetter.getApiCallCount()).toBe(0)
  expect(GetterSetter.getPumpId()).toBe('a1')
  expect(GetterSetter.getPumpName()).toBeNull()
  expect(GetterSetter.isSleepContinue).toBe(false)
  expect(GetterSetter.isPumpingContinue).toBe(true)
})
