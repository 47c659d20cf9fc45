import { type ReactElement } from 'react'

import { LongList, type LongListProps } from './LongList'

export interface Section<Item> {
  key: string
  title: string
  items: readonly Item[]
}

type Row<Item> = { section: Section<Item> } & ({ kind: 'title' } | { kind: 'item'; item: Item })

type ListProps<Item> = LongListProps<Row<Item>>

interface Props<Item> extends Omit<ListProps<Item>, 'data' | 'renderItem' | 'keyExtractor'> {
  sections: readonly Section<Item>[]
  /** Unique within its section. */
  keyOf: (item: Item) => string
  renderTitle: (section: Section<Item>) => ReactElement
  renderItem: (item: Item, section: Section<Item>) => ReactElement
}

function rowsOf<Item>(section: Section<Item>): Row<Item>[] {
  const items = section.items.map((item): Row<Item> => ({ kind: 'item', section, item }))
  return items.length > 0 ? [{ kind: 'title', section }, ...items] : []
}

/** A long list whose items stand under titles. A section without items is left out. */
export function SectionedList<Item>(props: Props<Item>) {
  const { sections, keyOf, renderTitle, renderItem, ...list } = props
  return (
    <LongList
      {...list}
      data={sections.flatMap(rowsOf)}
      getItemType={({ kind }) => kind}
      keyExtractor={(row) =>
        row.kind === 'title' ? row.section.key : `${row.section.key}/${keyOf(row.item)}`
      }
      renderItem={({ item: row }) =>
        row.kind === 'title' ? renderTitle(row.section) : renderItem(row.item, row.section)
      }
    />
  )
}
