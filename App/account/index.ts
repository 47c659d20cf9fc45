export { deleteAccount } from './signOut/deleteAccount'
export { logOut } from './signOut/logOut'
export { ChangePassword } from './password/ChangePassword'
