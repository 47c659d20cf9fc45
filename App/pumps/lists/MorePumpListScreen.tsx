import { useEffect, useEffectEvent } from 'react'

import { AppText } from '#/components/AppText'
import { StateView } from '#/components/screen'
import { t } from '#/i18n'
import { useRequest } from '#/services/requests'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'

import { PumpPicture } from '../catalogue/PumpPicture'

import { PumpList } from './PumpList'
import { PumpRow } from './PumpRow'
import { usePairedPumps } from './usePairedPumps'

/** The user's pumps, each leading to its own page. What the phone knows shows while the server is asked. */
export function MorePumpListScreen() {
  const navigation = useAppNavigation()
  const devices = usePairedPumps()
  const list = useRequest(HomeActions.getPumpList)
  const reloadList = useEffectEvent(() => void list.send())
  useEffect(() => reloadList(), [])

  const noPump = list.outcome ? (
    <StateView
      state="empty"
      message={t('pump_list_setting.no_pump')}
      drawing={<PumpPicture name="CalyraPliva" size={140} />}
    />
  ) : (
    <StateView state="loading" />
  )
  return (
    <PumpList name="more_pump_list_screen" title={t('more.pump_title')} parentScreen="more">
      {devices.length === 0 ? (
        noPump
      ) : (
        <AppText color="secondaryText">{t('pump_list_setting.description')}</AppText>
      )}
      {devices.map(({ record, isOnline }) => (
        <PumpRow
          key={record.pumpId}
          name={record.name}
          isOnline={isOnline}
          onPress={() => navigation.navigate('BlePumpDetailScreen', { item: record })}
        />
      ))}
    </PumpList>
  )
}
