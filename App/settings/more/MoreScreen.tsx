import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { useStoredBabies } from '#/home'
import { t } from '#/i18n'
import { MenuDrawing } from '#/Images/menu'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'
import { moderateScale } from '#/shell/theme'

import { useBabiesReload } from './useBabiesReload'

/** The account's menu. Whoever sees no baby gets the short one. */
export function MoreScreen() {
  const navigation = useAppNavigation()
  const { isDark } = useAppearance()
  const menu = useStoredBabies() ? t('MoreList') : t('CaregiverMoreList')
  useBabiesReload()

  /** What a press does, by the kind of row. */
  const actions: Partial<Record<string, () => void>> = {
    [GlobalConstants.MORE_TYPE_MOTHER_INFO]: () => navigation.navigate('MotherInfoScreen'),
    [GlobalConstants.MORE_TYPE_BABY_INFO]: () => navigation.navigate('BabiesScreen'),
    [GlobalConstants.MORE_TYPE_CAREGIVERS_INFO]: () => navigation.navigate('CareGiversScreen'),
    [GlobalConstants.MORE_TYPE_PUMP_SETTINGS]: () => navigation.navigate('MorePumpListScreen'),
  }
  const drawingSize = isCramped() ? 40 : moderateScale(70)

  return (
    <Screen
      name="more_screen"
      header={
        <AppText role="heading" font="bold_22" style={styles.title}>
          {t('more.header_title')}
        </AppText>
      }
      scrollProps={{ showsVerticalScrollIndicator: false }}
      contentStyle={styles.content}
    >
      {menu.moreFirstListData.map(({ selectedImage: kind, title, content }) => (
        <MenuRow
          key={kind}
          title={title}
          subtitle={content}
          drawing={<MenuDrawing kind={kind} size={drawingSize} isDark={isDark} />}
          onPress={() => actions[kind]?.()}
        />
      ))}
    </Screen>
  )
}

const styles = StyleSheet.create({
  title: { paddingVertical: 12, paddingHorizontal: 16 },
  /** The last row can be moved clear of the tab bar's add button. */
  content: { paddingBottom: 100 },
})
