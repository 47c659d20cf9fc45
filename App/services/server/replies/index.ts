/**
 * The server's replies, checked where they enter. The checks are lenient: unknown members pass, an
 * optional member of the wrong kind is left out, and so is a malformed record in a list.
 * A body without an essential member, such as a hotel's sign-in page, fails the request.
 */
export { profile, optIn, addressCheck } from './account'
export {
  responseBody,
  acknowledgement,
  plainAnswer,
  anyAcknowledgement,
  anything,
} from './acknowledgements'
export { type ReplySchema } from './checks'
export { serverConfig } from './config'
export {
  articlePage,
  articleDetail,
  promoBanner,
  questionnaire,
  questionnaireResult,
  releaseNotes,
} from './content'
export { babies, noBabies, picture, timeSlices, caregivers, caregiverFamily } from './family'
export { trackingPage, deletedTrackingPage, milkPage } from './lists'
export { hashes, pumps, tutorials } from './pumps'
export { ticket, passwordChange, forgotPassword } from './ticketLogin'
