import { type ReactElement, type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { inUnit } from '#/components/entryAmounts'
import { useNow } from '#/components/useNow'
import { useUnitSetting } from '#/components/useUnitSetting'
import { t } from '#/i18n'
import { isUsable } from '#/services/milk'
import { totalIn } from '#/services/milk/amounts'
import { moderateScale } from '#/shell/theme'
import { getVolumeUnits } from '#/shell/units'
import { type VirtualFreezerSchema } from '#/storage/records'

import { matches, noFilter } from './listRules'
import { OwnerChooser } from './OwnerChooser'
import { type Inventory } from './useInventory'
import { VirtualFreezer } from './VirtualFreezer'
import { VirtualSwiperList } from './VirtualSwiperList'

interface Props {
  inventory: Inventory
  title?: string
  /** Offers milk for a feed: only what has not expired, and no total. */
  isBottleTracking?: boolean
  /** The user can look into the storages of the families that she has joined. */
  isFreezerTracking?: boolean
  onOpen?: (container: VirtualFreezerSchema) => void
  /** What the screen has above and below the panel, and what scrolls with it. */
  above?: ReactNode
  below?: ReactElement
}

/** The stored milk with its filters and its total. It fills the screen, and scrolls by itself. */
export function VirtualInventory(props: Props) {
  const { inventory, title, isBottleTracking, isFreezerTracking, above, below } = props
  const unit = useUnitSetting(getVolumeUnits)
  const now = useNow()
  const [filter, setFilter] = useState(noFilter)
  if (!unit) return null

  const shown = inventory.containers.filter(
    (container) => matches(filter, container) && (!isBottleTracking || isUsable(container, now)),
  )
  // While nothing is known yet, there is no total either.
  const total =
    inventory.isLoading && shown.length === 0
      ? ''
      : `${t('bottle_tracking.total')}: ${inUnit(totalIn(unit, shown), unit)}`
  const summary = isBottleTracking ? t('bottle_tracking.virtual_freezer') : total

  return (
    <VirtualSwiperList
      {...inventory}
      {...{ unit, now, isBottleTracking }}
      containers={shown}
      onOpen={props.onOpen}
      footer={below}
      header={
        <View style={styles.header}>
          {above}
          {isFreezerTracking && inventory.owners.length > 0 && <OwnerChooser {...inventory} />}
          <VirtualFreezer {...{ title, filter, summary }} onChange={setFilter} />
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  header: { gap: 10, paddingHorizontal: moderateScale(12), paddingBottom: 4 },
})
