import { type ComponentProps, use } from 'react'
import { View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { CustomMeasurementListView } from '#/components/address'
import { DialogLayer } from '#/components/dialog'

/** A list to choose from, over the whole screen with its header and footer. */
export function ListSheet(props: ComponentProps<typeof CustomMeasurementListView>) {
  const marginTop = use(SafeAreaInsetsContext)?.top
  return (
    <DialogLayer label={props.headerText} animationType="slide" onBack={props.close}>
      <View style={{ flex: 1, marginTop }}>
        <CustomMeasurementListView {...props} />
      </View>
    </DialogLayer>
  )
}
