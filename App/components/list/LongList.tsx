import { type Ref } from 'react'
import { ActivityIndicator, StyleSheet } from 'react-native'
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'

import { useAppearance } from '#/components/appearance'
import { PullToRefresh } from '#/platform/pullToRefresh'

import { closeOpenRow } from './openRow'

export interface LongListProps<Item> extends Omit<FlashListProps<Item>, 'refreshControl'> {
  /** What it lists, for whoever can't see it. */
  label: string
  keyExtractor: (item: Item, index: number) => string
  /** The next page is on its way: a spinner ends the list, and `onEndReached` is not called. */
  isLoadingMore?: boolean
  ref?: Ref<FlashListRef<Item>>
}

/** A new entry at the top comes into view, where the library would keep it above the edge. */
const showsNewRows = { disabled: true }

/**
 * A list of any length: it draws the rows in sight and reuses them for other items, so a row keeps
 * no state of its own about its item. With `onRefresh` it can be pulled down.
 */
export function LongList<Item>(props: LongListProps<Item>) {
  const { label, refreshing, onRefresh, isLoadingMore, onEndReached, ...list } = props
  const { secondaryText } = useAppearance()
  const spinner = { 'aria-label': label, tintColor: secondaryText }
  return (
    <FlashList
      aria-label={label}
      role="group"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={showsNewRows}
      onEndReachedThreshold={0.1}
      {...list}
      onScrollBeginDrag={(event) => {
        closeOpenRow()
        list.onScrollBeginDrag?.(event)
      }}
      onEndReached={() => {
        if (!isLoadingMore && !refreshing && list.data?.length) onEndReached?.()
      }}
      refreshControl={
        onRefresh ? (
          <PullToRefresh {...spinner} refreshing={refreshing ?? false} onRefresh={onRefresh} />
        ) : undefined
      }
      ListFooterComponent={
        isLoadingMore ? (
          <ActivityIndicator aria-label={label} color={secondaryText} style={styles.spinner} />
        ) : (
          list.ListFooterComponent
        )
      }
    />
  )
}

const styles = StyleSheet.create({ spinner: { padding: 16 } })
