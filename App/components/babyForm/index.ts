export { birthdayLimits, dayAfter } from './birthdays'
export { GenderChoice } from './GenderChoice'
export { PhotoBox } from './PhotoBox'
