import { sideToShrink } from './shrink'

const limits = { maxWidth: 720, maxHeight: 500 }

test.each([
  [{ width: 3000, height: 4000 }, { height: 500 }],
  [{ width: 4000, height: 1000 }, { width: 720 }],
  [{ width: 700, height: 501 }, { height: 500 }],
  [{ width: 720, height: 500 }, undefined],
])('%j is made to fit by its %j', (photo, side) => {
  expect(sideToShrink(photo, limits)).toEqual(side)
})
