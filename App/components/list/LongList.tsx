import { type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { FlashList, type FlashListProps, type FlashListRef } from '@shopify/flash-list'

import { useAppearance } from '#/components/appearance'
import { LoadingSpinner } from '#/components/button'
import { t } from '#/i18n'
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
  const spinner = { 'aria-label': t('accessibility_labels.loading'), tintColor: secondaryText }
  return (
    <FlashList
      aria-label={label}
      role="group"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      maintainVisibleContentPosition={showsNewRows}
      onEndReachedThreshold={0.1}
      {...list}
      // What stands in for an empty list gets all of its room.
      contentContainerStyle={[!list.data?.length && styles.grow, list.contentContainerStyle]}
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
          <View style={styles.spinner}>
            <LoadingSpinner doNotFill />
          </View>
        ) : (
          list.ListFooterComponent
        )
      }
    />
  )
}

const styles = StyleSheet.create({ grow: { flexGrow: 1 }, spinner: { padding: 16 } })
