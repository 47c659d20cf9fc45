export { takeBackKey } from './phoneKey'
