/** What an account entered on this phone and the server never got, while another account uses the phone. */
import { bringPicturesBack, setPicturesAside } from '#/services/sync/pictures'
import { bringRecordsBack, setRecordsAside } from '#/storage/setAside'

export async function setUnsentAside(account: string): Promise<void> {
  await setRecordsAside(account)
  await setPicturesAside(account)
}

export async function bringUnsentBack(account: string): Promise<void> {
  await bringRecordsBack(account)
  await bringPicturesBack(account)
}
