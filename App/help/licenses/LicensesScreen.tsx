/*
 * Lists the components from the packaged JSON file, one row each with name, author, version,
 * description and a button that opens the component's link. The data is bundled with the code, so
 * the list needs no loading state.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { HeaderTitle } from '#/components/headers'
import { LongList } from '#/components/list'
import { Screen } from '#/components/screen'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { openAddress } from '#/shell/links'
import { useAppNavigation } from '#/shell/navigation'

import licensesData from './licensesData.json'
import { type License } from './types'

/** The free components that the app is built with. */
export function LicensesScreen() {
  const navigation = useAppNavigation()
  const title = t('legal.licences')
  // The screen's own scrolling is off because the list scrolls. List keys have to be strings,
  // hence the conversion of the numeric id, which must be unique in the data.
  return (
    <Screen
      name="licenses_screen"
      scrolls={false}
      header={<HeaderTitle title={title} titleLines={2} onBackPress={() => navigation.goBack()} />}
    >
      <LongList
        label={title}
        data={licensesData.data}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => <LicenseRow {...item} />}
      />
    </Screen>
  )
}

/**
 * An empty author leaves the version alone on the second line, without the divider: “1.0.0” in
 * place of “Author  |  1.0.0”. The button's label includes the library name, as the visible words
 * are the same in every row.
 */
function LicenseRow({ libraryName, authorName, version, description, link }: License) {
  const { accent, line } = useAppearance()
  return (
    <View style={[styles.row, { borderColor: line }]}>
      <View style={styles.head}>
        <View style={styles.names}>
          <AppText font="bold_16" allowFontScaling={false}>
            {libraryName}
          </AppText>
          <AppText font="regular_14" color="secondaryText">
            {authorName ? `${authorName}  |  ${version}` : version}
          </AppText>
        </View>
        <Touchable
          aria-label={t('legal.know_more') + libraryName}
          onPress={() => openAddress(link)}
          style={[styles.button, { backgroundColor: accent }]}
        >
          <AppText font="bold_12" color="onAccent" allowFontScaling={false}>
            {t('legal.know_more')}
          </AppText>
        </Touchable>
      </View>
      <AppText font="regular_14">{description}</AppText>
    </View>
  )
}

/**
 * The names take the width that the button leaves over, so long ones wrap beside it. The button
 * has a fixed height, which its text fits because that text doesn't grow with the user's font
 * size.
 */
const styles = StyleSheet.create({
  row: {
    gap: 8,
    marginHorizontal: 16,
    paddingVertical: 16,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 12 },
  names: { flex: 1, gap: 2 },
  button: { height: 48, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 8 },
})
