import { t } from './translator'

/** The languages of the app by name, as the phone's own language calls them. */
export const languagesList = {
  countriesListData: [
    { countryCode: 'en', countryName: t('countries.English_International') },
    { countryCode: 'ar', countryName: t('countries.Arabic') },
    { countryCode: 'fr', countryName: t('countries.French') },
    { countryCode: 'it', countryName: t('countries.Italiano_Italy') },
    { countryCode: 'de', countryName: t('countries.German') },
    { countryCode: 'pt', countryName: t('countries.Português_Portugal') },
    { countryCode: 'es', countryName: t('countries.Español_Spain') },
    { countryCode: 'nl', countryName: t('countries.Dutch_Netherlands') },
    { countryCode: 'sv', countryName: t('countries.Svenska_Sweden') },
    { countryCode: 'no', countryName: t('countries.Norsk_Norway') },
    { countryCode: 'da', countryName: t('countries.Dansk_Denmark') },
    { countryCode: 'ru', countryName: t('countries.русский_Russia') },
    { countryCode: 'pl', countryName: t('countries.polish') },
    { countryCode: 'ja', countryName: t('countries.japanese') },
  ],
} as const
