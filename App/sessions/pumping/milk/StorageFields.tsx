import { StyleSheet, View } from 'react-native'

import { AlertText } from '#/components/AlertText'
import { AppText } from '#/components/AppText'
import { ContainerFields } from '#/components/milk'
import { SwitchRow } from '#/components/selectors'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { type ContainerLabel, emptyLabel } from '#/services/milk'
import { useAppNavigation } from '#/shell/navigation'

interface Props {
  /** Missing while the milk is not to be stored. */
  label: ContainerLabel | undefined
  /** `problem` tells the user why a field was emptied. */
  onChange: (label: ContainerLabel | undefined, problem?: string) => void
  problem: string | undefined
  isLocked: boolean
  /** The container exists already: it is only shown, and there is no switch. */
  isStored?: boolean
}

/** Whether the milk of a session goes into the milk store, and in what. */
export function StorageFields({ label, onChange, problem, isLocked, isStored }: Props) {
  const navigation = useAppNavigation()
  const title = t('breastfeeding_pump.save_to_virtual_freezer')
  return (
    <View style={styles.section}>
      {isStored ? (
        <AppText font="bold_16">{title}</AppText>
      ) : (
        <SwitchRow
          label={title}
          isOn={label !== undefined}
          onChange={(isOn) => onChange(isOn ? emptyLabel : undefined)}
          isLocked={isLocked}
        />
      )}
      {label && (
        <>
          <ContainerFields label={label} onChange={onChange} isLocked={isLocked || isStored} />
          <View style={styles.problem}>
            {problem && (
              <AlertText font="regular_14" color="danger">
                {problem}
              </AlertText>
            )}
          </View>
          <Touchable
            role="link"
            onPress={() =>
              navigation.navigate('CheckAvailableInventory', { isCheckInventory: true })
            }
            style={styles.link}
          >
            <AppText font="bold_14" align="center" style={styles.linkText}>
              {t('breastfeeding_pump.Check_available_inventory')}
            </AppText>
          </Touchable>
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 6 },
  /** Its line is kept free, so that nothing moves when a problem appears. */
  problem: { minHeight: 20 },
  link: { minHeight: 44, justifyContent: 'center' },
  linkText: { textDecorationLine: 'underline' },
})
