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
  /** A title stays at the top while its items scroll. It needs a background of its own. */
  pinsTitles?: boolean
  renderTitle: (section: Section<Item>) => ReactElement
  renderItem: (item: Item, section: Section<Item>) => ReactElement
}

function rowsOf<Item>(section: Section<Item>): Row<Item>[] {
  const items = section.items.map((item): Row<Item> => ({ kind: 'item', section, item }))
  return items.length > 0 ? [{ kind: 'title', section }, ...items] : []
}

/** A long list whose items stand under titles. A section without items is left out. */
export function SectionedList<Item>(props: Props<Item>) {
  const { sections, keyOf, pinsTitles, renderTitle, renderItem, ...list } = props
  const rows = sections.flatMap(rowsOf)
  return (
    <LongList
      {...list}
      data={rows}
      stickyHeaderIndices={
        pinsTitles ? rows.flatMap(({ kind }, place) => (kind === 'title' ? place : [])) : undefined
      }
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
