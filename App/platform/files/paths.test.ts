/*
 * Checks that names which could lead out of their folder are refused, both when a path is built
 * and when one is taken apart.
 */
import { isPlainName, partsOf, pathIn } from './paths'

test.each([
  ['Calyra Pliva1', true],
  ['3f2a-11.jpg', true],
  ['Größe.png', true],
  ['', false],
  ['  ', false],
  ['.', false],
  ['..', false],
  ['../../databases/talvessa.db', false],
  ['a/b', false],
  ['a\\b', false],
  ['..%2Fa', false],
  ['a\0.jpg', false],
])('%j names something inside its folder: %s', (name, isPlain) => {
  expect(isPlainName(name)).toBe(isPlain)
  const path = () => pathIn('documents', 'tutorials', name)
  if (isPlain) expect(path()).toBe(`documents/tutorials/${name}`)
  else expect(path).toThrow()
})

// 'documents' has no name after its root; 'documents/' has one, but it is empty.
test.each(['documents', 'documents/', '/etc/passwd', 'library/x', 'cache/../x', 'file:///x'])(
  '%j is no path of the app',
  (path) => {
    expect(() => partsOf(path)).toThrow()
  },
)
