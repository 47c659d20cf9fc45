/** Names and digits for calendars and charts. */

// prettier-ignore
const months = {
  en: ['January', 'February', 'March', 'April', 'May', 'June', 'July', 'August', 'September', 'October', 'November', 'December'],
  da: ['Januar', 'Februar', 'Marts', 'April', 'Maj', 'Juni', 'Juli', 'August', 'September', 'Oktober', 'November', 'December'],
  nl: ['januari', 'februari', 'maart', 'april', 'mei', 'juni', 'juli', 'augustus', 'september', 'oktober', 'november', 'december'],
  fr: ['Janvier', 'Février', 'Mars', 'Avril', 'Mai', 'Juin', 'Juillet', 'Août', 'Septembre', 'Octobre', 'Novembre', 'Décembre'],
  de: ['Januar', 'Februar', 'März', 'April', 'Mai', 'Juni', 'Juli', 'August', 'September', 'Oktober', 'November', 'Dezember'],
  it: ['Gennaio', 'Febbraio', 'Marzo', 'Aprile', 'Maggio', 'Giugno', 'Luglio', 'Agosto', 'Settembre', 'Ottobre', 'Novembre', 'Dicembre'],
  nb: ['Januar', 'Februar', 'Mars', 'April', 'Mai', 'Juni', 'Juli', 'August', 'September', 'Oktober', 'November', 'Desember'],
  pt: ['janeiro', 'fevereiro', 'março', 'abril', 'maio', 'junho', 'julho', 'agosto', 'setembro', 'outubro', 'novembro', 'dezembro'],
  ru: ['Январь', 'Февраль', 'Март', 'Апрель', 'Май', 'Июнь', 'Июль', 'Август', 'Сентябрь', 'Октябрь', 'Ноябрь', 'Декабрь'],
  es: ['Enero', 'Febrero', 'Marzo', 'Abril', 'Mayo', 'Junio', 'Julio', 'Agosto', 'Septiembre', 'Octubre', 'Noviembre', 'Diciembre'],
  sv: ['januari', 'februari', 'mars', 'april', 'maj', 'juni', 'juli', 'augusti', 'september', 'oktober', 'november', 'december'],
  ar: ['كانون الثاني', 'شهر فبراير', 'مارس', 'أبريل', 'مايو', 'يونيو', 'تموز', 'أغسطس', 'شهر سبتمبر', 'اكتوبر', 'شهر نوفمبر', 'ديسمبر'],
} as const

export const monthsEng: readonly string[] = months.en
export const monthsArab: readonly string[] = months.ar

/** January to December, in English for a language without names of its own. */
export function monthsNameFunc(language: string): readonly string[] {
  const code = language === 'no' ? 'nb' : language
  return Object.entries(months).find(([name]) => name === code)?.[1] ?? months.en
}

/** Sunday first. Kept for the maker, who named it; the app doesn't use it yet. */
export const weekdaysEng: readonly string[] = ['S', 'M', 'T', 'W', 'T', 'F', 'S']

const arabicSunday = 'ٱلْأَحَد'
// prettier-ignore
const arabicWeek = ['الاِثْنَيْن', 'ٱلثُّلَاثَاء', 'ٱلْأَرْبِعَاء', 'ٱلْخَمِيس', 'ٱلْجُمْعَة', 'ٱلسَّبْت']

export const weekdaysArab: readonly string[] = [arabicSunday, ...arabicWeek]
/** Monday first. */
export const weekdaysArabMetric: readonly string[] = [...arabicWeek, arabicSunday]

/** The digits by their value. The zero is the extended one, U+06F0. */
export const arabicNumbers: readonly string[] = ['۰', '١', '٢', '٣', '٤', '٥', '٦', '٧', '٨', '٩']

export function engToArabicNumber(text: number | string): string {
  return String(text).replace(/[0-9]/g, (digit) => arabicNumbers[Number(digit)] ?? digit)
}
