/**
 * Shows the shared components with their main states, so that a change can be looked at: open the
 * browser build at `?gallery`. `address.ts` says what else the address can ask for.
 */
import { isReady } from './language'

import { type ReactNode, useEffect, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { configureStore } from '@reduxjs/toolkit'
import { Provider } from 'react-redux'

import { appearanceOf } from '#/components/appearance'
import { DirectionRoot } from '#/platform/layoutDirection'
import { Fonts, loadFonts } from '#/shell/theme'
import { AppActions } from '#/state/app'
import { reducers } from '#/state/reducers'

import { address, open } from './address'
import { groups } from './groups'
import { type Group } from './types'

const store = configureStore({ reducer: reducers })
store.dispatch(AppActions.darkMode(address.theme))
const { surface, text, secondaryText } = appearanceOf(address.theme)

export function Gallery() {
  const [hasFonts, setHasFonts] = useState(false)
  useEffect(() => void loadFonts().then(() => setHasFonts(true)), [])
  if (!hasFonts || !isReady) return null
  return (
    <Provider store={store}>
      <DirectionRoot>
        <View testID="page" style={styles.page}>
          <Page />
        </View>
      </DirectionRoot>
    </Provider>
  )
}

function Page() {
  const group = groups[address.group]
  if (!group) {
    return (
      <List title="Gallery">
        {Object.entries(groups).map(([name, { title }]) => (
          <Link key={name} title={title} onPress={() => open({ gallery: name })} />
        ))}
      </List>
    )
  }
  if (address.state !== undefined) return group.states[address.state]?.render()
  return <GroupPage group={group} />
}

function GroupPage({ group }: { group: Group }) {
  return (
    <List title={group.title}>
      {group.states.map(({ name, render }, state) =>
        group.fullScreen ? (
          <Link key={name} title={name} onPress={() => open({ gallery: address.group, state })} />
        ) : (
          <View key={name}>
            <Text style={styles.caption}>{name}</Text>
            {render()}
          </View>
        ),
      )}
    </List>
  )
}

function List({ title, children }: { title: string; children: ReactNode }) {
  return (
    <ScrollView tabIndex={0}>
      <View testID="list" style={styles.list}>
        <Text style={styles.title}>{title}</Text>
        {children}
      </View>
    </ScrollView>
  )
}

function Link({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Text role="link" testID="state-link" onPress={onPress} style={styles.link}>
      {title}
    </Text>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface },
  list: { gap: 20, paddingVertical: 24 },
  title: { ...Fonts.style.bold_22, marginHorizontal: 20, color: text },
  caption: {
    ...Fonts.style.regular_12,
    marginHorizontal: 20,
    marginBottom: 6,
    color: secondaryText,
  },
  link: { ...Fonts.style.regular_17, marginHorizontal: 20, color: text },
})
