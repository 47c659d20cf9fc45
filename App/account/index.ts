export { deleteAccount } from './signOut/deleteAccount'
export { logOut } from './signOut/logOut'
