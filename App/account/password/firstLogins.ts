/** The accounts that have had their first password login on this phone. */
import * as v from 'valibot'

import { GlobalConstants } from '#/shell/constants'
import { getAsyncStorageItem, setAsyncStorageItem } from '#/shell/storedValues'

const stored = v.object({ ids: v.array(v.string()) })

/**
 * Nothing stored, or a value of another shape, reads as an empty list and not as an error.
 */
export async function readFirstLogins(): Promise<string[]> {
  const value = await getAsyncStorageItem(GlobalConstants.IS_FIRST_LOGIN_COMPLETED)
  return v.is(stored, value) ? value.ids : []
}

/**
 * The whole list is read and written back, so calls must be awaited one after the other, or the
 * later write drops an address.
 */
export async function noteFirstLogin(email: string): Promise<void> {
  const ids = [...(await readFirstLogins()), email]
  await setAsyncStorageItem(GlobalConstants.IS_FIRST_LOGIN_COMPLETED, { ids })
}
