export { ServerNotRespondView } from './ServerNotRespondView'
export { StartFailureNotice } from './StartFailureNotice'
