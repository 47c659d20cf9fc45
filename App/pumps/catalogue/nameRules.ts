/** Tells pump models apart by the words in a name. Case never counts; the words are given in lower case. */

export type NameTest = (name: string) => boolean
export type NameRule<Result> = readonly [test: NameTest, result: Result]

export const unspaced = (name: string) => name.toLowerCase().replaceAll(' ', '')
export const joined = (name: string) => name.toLowerCase().replace(/[\s-]/g, '')

const anyWordIn =
  (form: (name: string) => string) =>
  (...words: string[]): NameTest =>
  (name) =>
    words.some((word) => form(name).includes(word))

export const has = anyWordIn((name) => name.toLowerCase())
/** Ignores blanks. */
export const hasUnspaced = anyWordIn(unspaced)
/** Ignores blanks and hyphens. */
export const hasJoined = anyWordIn(joined)

export function firstMatch<Result>(
  rules: readonly NameRule<Result>[],
  name: string,
): Result | undefined {
  return rules.find(([test]) => test(name))?.[1]
}
