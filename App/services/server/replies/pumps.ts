import * as v from 'valibot'

import { type HashBatch, type PumpBatch, type TutorialScene } from '#/state/serverRecords'

import {
  type ReplySchema,
  anyText,
  document,
  flag,
  listOf,
  maybe,
  number,
  record,
  text,
  textOfId,
} from './checks'

export const hashes: ReplySchema<HashBatch> = document({ hashes: v.array(text) })

export const pumps: ReplySchema<PumpBatch> = document({
  pumps: listOf(
    record({
      pumpId: text,
      name: v.optional(v.fallback(text, ''), ''),
      modelNumber: maybe(text),
      lastRecordIndex: maybe(number),
      deleteFlag: maybe(flag),
    }),
  ),
})

export const tutorials: ReplySchema<TutorialScene[] | null | undefined> = v.nullish(
  listOf(
    record({
      title: text,
      videoLink: text,
      cover: anyText,
      content: anyText,
      chaptersId: textOfId,
      scenesId: textOfId,
    }),
  ),
)
