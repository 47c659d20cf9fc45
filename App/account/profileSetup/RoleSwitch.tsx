/*
 * Draws the switch between mother and caregiver, and turns its two numbered positions into the
 * isMother flag: 1 is the mother, 2 the caregiver.
 */
import { useWindowDimensions } from 'react-native'

import { formStyles } from '#/account/form/formStyles'
import { useAppearance } from '#/components/appearance'
import { SwitchButton } from '#/components/selectors'
import { t } from '#/i18n'

interface Props {
  isMother: boolean
  onChange: (isMother: boolean) => void
}

export function RoleSwitch({ isMother, onChange }: Props) {
  const { width } = useWindowDimensions()
  const { inset, accent, onAccent, secondaryText } = useAppearance()
  // The width is the window's less the padding on both sides: 390 with a padding of 20 would give
  // 350.
  return (
    <SwitchButton
      text1={t('profileSetup.mom')}
      text2={t('profileSetup.caregiver')}
      activeSwitch={isMother ? 1 : 2}
      onValueChange={(position) => onChange(position === 1)}
      switchWidth={width - 2 * formStyles.content.paddingHorizontal}
      switchHeight={48}
      switchBorderRadius={15}
      switchBorderColor={inset}
      switchBackgroundColor={inset}
      btnBorderColor={accent}
      btnBackgroundColor={accent}
      activeFontColor={onAccent}
      fontColor={secondaryText}
    />
  )
}
