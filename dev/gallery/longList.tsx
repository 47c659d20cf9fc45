import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { LongList, SectionedList, SwipeRow } from '#/components/list'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'

import { type Group } from './types'

const entries = (from: number, count: number) =>
  Array.from({ length: count }, (_, index) => `Entry ${from + index}`)

function Row({ name, onDelete }: { name: string; onDelete?: () => void }) {
  const action = onDelete && { title: t('generic.delete'), subject: name, onPress: onDelete }
  return (
    <SwipeRow id={name} action={action}>
      <Touchable onPress={() => systemAlert.show({ message: name })} style={styles.row}>
        <AppText>{name}</AppText>
      </Touchable>
    </SwipeRow>
  )
}

function Paged() {
  const [names, setNames] = useState(() => entries(1, 30))
  const [last, setLast] = useState(30)
  const [loading, setLoading] = useState<'first' | 'next'>()
  const load = (page: 'first' | 'next') => {
    setLoading(page)
    setTimeout(() => {
      setNames((shown) =>
        page === 'first' ? entries(1, 30) : [...shown, ...entries(last + 1, 30)],
      )
      setLast(page === 'first' ? 30 : last + 30)
      setLoading(undefined)
    }, 800)
  }
  return (
    <LongList
      label="Entries"
      data={names}
      keyExtractor={(name) => name}
      renderItem={({ item }) => (
        <Row name={item} onDelete={() => setNames(names.filter((name) => name !== item))} />
      )}
      refreshing={loading === 'first'}
      onRefresh={() => load('first')}
      isLoadingMore={loading === 'next'}
      onEndReached={() => load('next')}
    />
  )
}

function Sections() {
  const sections = Array.from({ length: 4000 }, (_, day) => ({
    key: String(day),
    title: `Day ${day + 1}`,
    items: entries(day * 5 + 1, 5),
  }))
  return (
    <SectionedList
      label="Entries"
      sections={sections}
      keyOf={(name) => name}
      renderTitle={({ title }) => (
        <AppText role="heading" font="bold_18" style={styles.row}>
          {title}
        </AppText>
      )}
      renderItem={(name) => <Row name={name} />}
    />
  )
}

export const longList: Group = {
  title: 'Long list, swipe row',
  fullScreen: true,
  states: [
    { name: 'Swipe, pull and page', render: () => <Paged /> },
    { name: '20,000 entries in sections', render: () => <Sections /> },
  ],
}

const styles = StyleSheet.create({ row: { padding: 20 } })
