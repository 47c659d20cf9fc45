/** Puts a set's words into its shape, and gives every record its number and identifier. */
import { type CategoryLayout, type SetLayout } from './layouts'
import {
  type CategoryTexts,
  type ChecklistCategory,
  type ChecklistContentSet,
  type SetTexts,
  type Topic,
} from './types'

const categoryNumbers: Record<Topic, number> = {
  hospital_suitcase: 10,
  equipment_life_newborn: 20,
  breastfeeding: 30,
  back_to_work: 100,
}

/** Groups and items of a category are numbered in one sequence from here. */
const firstNumber = 11

const digits = (value: number, length: number) => String(value).padStart(length, '0')

function buildCategory(layout: CategoryLayout, texts?: CategoryTexts): ChecklistCategory {
  const { topic, code, counts } = layout
  const orderNumber = categoryNumbers[topic]
  const uuidAt = (group: number, item: number) =>
    `000000-${digits(orderNumber, 4)}-${code}-${digits(group, 2)}${digits(item * 10, 4)}`

  let nextNumber = firstNumber
  const groups = counts.map((count, group) => {
    const words = texts?.groups[group]
    const gap = group === 0 ? layout.gap : undefined
    const groupNumber = nextNumber
    nextNumber += 1 + count + (gap ? 1 : 0)
    const items = Array.from({ length: count }, (_, item) => {
      const position = item + 1
      return {
        title: words?.items[item] ?? '',
        orderNumber: groupNumber + position,
        uuid: uuidAt(group + 1, gap && position >= gap ? position + 1 : position),
      }
    })
    return {
      title: words?.title ?? '',
      orderNumber: groupNumber,
      uuid: uuidAt(group + 1, 0),
      checkListItems: items,
    }
  })

  return {
    title: texts?.title ?? '',
    description: texts?.description ?? '',
    orderNumber,
    uuid: uuidAt(0, 0),
    image: topic,
    checkListItems: groups,
  }
}

export function buildSet(layout: SetLayout, texts: SetTexts): ChecklistContentSet {
  return {
    timeStamp: layout.timeStamp ?? '2015-10-01T10:00:00+01:00',
    checkListItems: layout.categories.map((each) => buildCategory(each, texts[each.topic])),
  }
}
