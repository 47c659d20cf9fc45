import { type PropsWithChildren, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { BleDManager } from '#/shell/bluetooth'
import { useAppNavigation } from '#/shell/navigation'
import { pumpSetupRoute } from '#/shell/pumps'
import { useAppSelector } from '#/state/hooks'
import { GetterSetter } from '#/state/processValues'

import { isPumpingActive } from '../registeredPumps'
import { WideButton } from '../WideButton'

interface Props {
  /** The screen view. */
  name: string
  title: string
  parentScreen: 'more' | 'paired'
  /** Stands above the button that sets up a new pump. */
  button?: ReactNode
}

/** The frame of the two lists of the user's pumps. */
export function PumpList({
  name,
  title,
  parentScreen,
  button,
  children,
}: PropsWithChildren<Props>) {
  const navigation = useAppNavigation()
  const isPumping = useAppSelector(isPumpingActive)

  async function onNewSetupPress() {
    GetterSetter.setParentScreen(parentScreen)
    navigation.navigate(await pumpSetupRoute(await BleDManager.getBleManagerInstance().state()))
  }

  return (
    <Screen
      name={name}
      header={<HeaderTitle title={title} onBackPress={navigation.goBack} />}
      contentStyle={styles.content}
      scrollProps={{ tabIndex: 0 }}
      footer={
        <View style={styles.footer}>
          {button}
          <WideButton
            title={t('pump_list_setting.setup_new_pump')}
            disabled={isPumping}
            onPress={() => void onNewSetupPress()}
          />
        </View>
      }
    >
      {children}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 20, paddingVertical: 12 },
  footer: { gap: 12, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 24 },
})
