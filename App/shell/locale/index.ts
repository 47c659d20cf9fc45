export {
  arabicNumbers,
  engToArabicNumber,
  monthsArab,
  monthsEng,
  monthsNameFunc,
  weekdaysArab,
  weekdaysArabMetric,
  weekdaysEng,
} from './calendarNames'
export {
  checkLocaleExist,
  findMarket,
  getLocalFromMarket,
  getShopFromMarket,
  hasPumpSupport,
  isNewsLetter,
  marketData,
} from './markets'
export { countryCode, getTimeZone, languageCode, locale } from './region'
