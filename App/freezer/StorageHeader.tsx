import { type ComponentProps } from 'react'

import { HeaderTrackings } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'

/** The head of the storage's screens. Unless told otherwise it leads one screen back. */
export function StorageHeader(props: Partial<ComponentProps<typeof HeaderTrackings>>) {
  const navigation = useAppNavigation()
  return (
    <HeaderTrackings
      title={t('bottle_tracking.virtual_freezer')}
      onBackPress={navigation.goBack}
      hideCalendarNBaby
      {...props}
    />
  )
}
