import { StyleSheet, Text, View } from 'react-native'

import { CustomMeasurementListView, DialogSelectAddress, StatesList } from '#/components/address'
import { CustomMeasurementsView } from '#/components/measurement'
import { t } from '#/i18n'

import { type Group } from './types'

const nothing = () => {}

const address = {
  AddressLineOne: '1200 Chestnut Street',
  City: 'Philadelphia',
  State: 'PA',
  PostalCode: '19107',
}

export const lists: Group = {
  title: 'Addresses, lists and measurements',
  fullScreen: true,
  states: [
    {
      name: 'Address choice',
      render: () => (
        <>
          <Text>{t('generic.care_giver_message').repeat(12)}</Text>
          <DialogSelectAddress
            title={t('opted.address_dialog_title')}
            message={t('opted.address_dialog_desc')}
            addresses={{
              suggestedAddress: { ...address, AddressLineTwo: 'Apt 4B', PostalCode: '19107-2207' },
              submittedAddress: { ...address, AddressLineTwo: 'apartment 4b' },
            }}
            onPressRadioButton={nothing}
            positive={t('opted.address_dialog_positive')}
            positiveOnPress={nothing}
            negative={t('opted.address_dialog_nagetive')}
          />
        </>
      ),
    },
    {
      name: 'States',
      render: () => (
        <View style={styles.screen}>
          <CustomMeasurementListView
            headerText={t('generic.select_state')}
            data={StatesList}
            getItem={nothing}
            selectedValue={9}
            close={nothing}
          />
        </View>
      ),
    },
    {
      name: 'Weight',
      render: () => (
        <CustomMeasurementsView
          measurement="Weight"
          value={3.45}
          headerText={t('my_baby.weight')}
          getMeasurement={nothing}
        />
      ),
    },
  ],
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
})
