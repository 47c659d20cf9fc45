/*
 * Frames a form about one container: the container's card on top, the form's fields as `children`,
 * and the two buttons in the footer. The caller owns the form's state and does the saving; this
 * screen only reports the press through `onSave`. What is left of the props goes on to `Screen`,
 * and `isBusy` among them also disables the buttons and holds back the notice that the container
 * is gone.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AlertText } from '#/components/AlertText'
import { BottomButtonsView } from '#/components/button'
import { Screen, type ScreenProps } from '#/components/screen'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { moderateScale } from '#/shell/theme'
import { type VirtualFreezerSchema } from '#/storage/records'

import { MilkInventoryItem } from '../list/MilkInventoryItem'

import { useCurrentContainer } from './useCurrentContainer'

interface Props extends Pick<ScreenProps, 'header' | 'onBack' | 'isBusy'> {
  container: VirtualFreezerSchema
  unit: string
  /**
   * Combined with `isBusy`: saving needs a valid form and no save under way.
   */
  canSave: boolean
  onSave: () => void
  children: ReactNode
}

/** The container's card above a form, with CANCEL and SAVE. */
export function ContainerScreen({ container, unit, canSave, onSave, children, ...screen }: Props) {
  const navigation = useAppNavigation()
  const now = useNow()
  // Only `isGone` is taken from here. The card draws the `container` prop, so the caller has to
  // pass the current row if the card is to follow changes.
  const { isGone } = useCurrentContainer(container)
  return (
    <Screen
      {...screen}
      footer={
        <BottomButtonsView
          positiveButtonTitle={t('generic.save').toUpperCase()}
          negativeButtonTitle={t('generic.cancel').toUpperCase()}
          onPositivePress={onSave}
          onNegativePress={navigation.goBack}
          disable={screen.isBusy || !canSave}
        />
      }
    >
      <MilkInventoryItem item={container} unit={unit} now={now} isEditVirtualInventory />
      {/* A feed that is being saved uses the container up itself. */}
      {isGone && !screen.isBusy && (
        <AlertText color="danger" style={styles.notice}>
          {t('virtual_freezer.container_gone')}
        </AlertText>
      )}
      <View style={styles.form}>{children}</View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  notice: { marginTop: 12, marginHorizontal: moderateScale(12) },
  form: { gap: 24, padding: moderateScale(12) },
})
