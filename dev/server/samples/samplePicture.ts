/** The drawings in `pictures/`: a portrait and some snapshots of each baby, a cover for each article. */
import { existsSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

import { Content, Refusal } from '../router'
import type { Baby } from '../tables'

const snapshotsPerBaby = 5

export const portraitOf = ({ name }: Pick<Baby, 'name'>) => `baby-${name.toLowerCase()}`

export const snapshotOf = (baby: Pick<Baby, 'name'>, number: number) =>
  `${portraitOf(baby)}-${(number % snapshotsPerBaby) + 1}`

export function samplePicture(name: string): Content {
  const file = join(__dirname, 'pictures', `${name}.jpg`)
  if (!existsSync(file)) throw new Refusal(404, 'There is no such picture.')
  return new Content('image/jpeg', readFileSync(file))
}
