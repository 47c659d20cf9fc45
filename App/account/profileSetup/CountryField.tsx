/*
 * Lets the country be picked from a sheet and stores its locale in the form. The position in the
 * country list links everything: it finds the shown name, marks the selected row and leads from a
 * picked row back to its locale.
 */
import { useState } from 'react'

import { ListSheet } from '#/account/form/ListSheet'
import { PickerField } from '#/components/form/PickerField'
import { usLocale } from '#/account/phoneSettings'
import { t } from '#/i18n'
import { allCountriesListData } from '#/shell/locale/countries'
import { useAppSelector } from '#/state/hooks'

import { consents, type MotherFormProps } from './useMotherForm'

export function CountryField({ form, onChange }: MotherFormProps) {
  const hasMarkets = useAppSelector(({ remoteConfig }) => remoteConfig.markets !== undefined)
  const [isOpen, setOpen] = useState(false)
  const countries = allCountriesListData()
  // It is -1 when no country has the form's locale; the field then shows an empty text.
  const position = countries.findIndex(({ locale }) => locale === form.locale)
  const label = t('countries_list.your_country')
  return (
    <>
      <PickerField
        label={label}
        value={countries[position]?.countryName ?? ''}
        onPress={() => setOpen(true)}
      />
      {isOpen && (
        <ListSheet
          headerText={label}
          data={countries.map(({ countryName }, id) => ({ id, value: countryName }))}
          selectedValue={position}
          getItem={({ id }) => {
            const locale = countries[id]?.locale
            // Each pick sets the consents anew, over any given before. Only 'en_US' with the
            // markets loaded passes true; another country, or missing markets, passes false.
            onChange({ locale, ...consents(hasMarkets && locale === usLocale) })
            setOpen(false)
          }}
          close={() => setOpen(false)}
        />
      )}
    </>
  )
}
