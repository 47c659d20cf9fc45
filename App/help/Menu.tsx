import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { isCramped } from '#/components/fontScale'
import { HeaderTitle } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { MenuDrawing } from '#/Images/menu'
import { useAppNavigation } from '#/shell/navigation'
import { moderateScale } from '#/shell/theme'

interface Props {
  /** The screen view. */
  name: string
  title: string
  /** As the texts list them: `selectedImage` is the kind of row. */
  rows: readonly { selectedImage: string; title: string }[]
  /** What a press does, by the kind of row. */
  actions: Partial<Record<string, () => void>>
  /** What the list is, for whoever can't see it. */
  label?: string
}

/** The screen of the help menu and of the legal menu. */
export function Menu({ name, title, rows, actions, label }: Props) {
  const navigation = useAppNavigation()
  const { isDark } = useAppearance()
  const size = isCramped() ? 40 : moderateScale(70)
  return (
    <Screen
      name={name}
      header={<HeaderTitle title={title} onBackPress={() => navigation.goBack()} />}
      scrollProps={{ role: 'group', 'aria-label': label, showsVerticalScrollIndicator: false }}
      contentStyle={styles.content}
    >
      {rows.map(({ selectedImage: kind, title }) => (
        <MenuRow
          key={kind}
          title={title}
          drawing={<MenuDrawing kind={kind} size={size} isDark={isDark} />}
          onPress={() => actions[kind]?.()}
        />
      ))}
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { paddingVertical: 12 } })
