import { CommonHeader, HeaderTitle } from '#/components/headers'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

import { type Group } from './types'

const nothing = () => {}

export const headers: Group = {
  title: 'Headers',
  states: [
    {
      name: 'Screen',
      render: () => <HeaderTitle title={t('tracking.freezer')} onBackPress={nothing} />,
    },
    {
      name: 'Long title, with a way out',
      render: () => (
        <HeaderTitle closeButton title={t('generic.no_internet')} onBackPress={nothing} />
      ),
    },
    {
      name: 'Checklist',
      render: () => (
        <CommonHeader
          title={t('tracking.checklists')}
          backPress={nothing}
          headerRight={t('generic.delete')}
          rightTextColor={Colors.rgb_767676}
        />
      ),
    },
    {
      name: 'Checklist without more to do',
      render: () => <CommonHeader title={t('tracking.checklists')} backPress={nothing} />,
    },
  ],
}
