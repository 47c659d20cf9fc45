export { HeaderLunovaLogo } from './HeaderLunovaLogo'
