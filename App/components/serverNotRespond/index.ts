export { ServerNotRespondView } from './ServerNotRespondView'
