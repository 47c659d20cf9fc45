export { birthdayLimits, dayAfter } from './birthdays'
export { DateField } from './DateField'
export { GenderChoice } from './GenderChoice'
export { PhotoBox } from './PhotoBox'
