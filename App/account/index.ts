export { deleteAccount, finishDeletion } from './signOut/deleteAccount'
export { logOut } from './signOut/logOut'
export { ChangePassword } from './password/ChangePassword'
export { AddressForm, type AddressFormHandle } from './optIn/AddressForm'
export { OptInDialogs } from './optIn/OptInDialogs'
export {
  emptyOptIn,
  missingLine,
  needsAddress,
  type OptInForm,
  type PostalAddress,
} from './optIn/optInRules'
export { useOptInSave } from './optIn/useOptInSave'
