import { useState } from 'react'

import { useStored } from '#/components/useStored'
import { getContainerInStock } from '#/storage/freezer'
import { type VirtualFreezerSchema } from '#/storage/records'

/**
 * The container as the phone has it now: somebody else may thaw, correct or feed it while its screen is
 * open. Once it `isGone` from the stock, it stays as it was last.
 */
export function useCurrentContainer(opened: VirtualFreezerSchema) {
  const [known, setKnown] = useState({ container: opened, isStored: false })
  const { value } = useStored(
    ['VirtualFreezerSchema'],
    opened.id,
    async () => (await getContainerInStock(opened.id)) ?? null,
  )
  if (value && value !== known.container) setKnown({ container: value, isStored: true })
  return { container: known.container, isGone: known.isStored && value === null }
}
