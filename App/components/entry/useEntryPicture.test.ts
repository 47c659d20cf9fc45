/*
 * Checks that `useEntryPicture` removes a picked file only after its copy is done, whether the
 * screen closes or another photo replaces the first.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native'

import { files } from '#/platform/files'
import { samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { keepPicture } from '#/platform/photoPicker/keepPicture'

import { useEntryPicture } from './useEntryPicture'

/** As on a phone: a photo takes a moment to copy, and its address leads to the file itself. */
function copySlowly(source: string) {
  // Taken before the spy is in place, so the delayed version still ends in the real copy.
  const { copy } = files
  let finish = () => {}
  jest.spyOn(files, 'copy').mockImplementationOnce(async (address, path) => {
    await new Promise<void>((resolve) => (finish = resolve))
    // Looked up after the wait: had the hook removed the file too early, the copy would fail here
    // and `isKept` would reject.
    if (!(await files.exists(source))) throw new Error('No such file')
    await copy(address, path)
  })
  // Reads `finish` when called, since it is replaced only once the copy has begun.
  return () => finish()
}

test.each(['closes', 'takes another photo'])(
  'the picked file stays until its copy exists, also when the screen %s meanwhile',
  async (event) => {
    const picked = await keepPicture(samplePhoto)
    const finish = copySlowly(picked.path)
    const { result, unmount } = renderHook(() => useEntryPicture())
    const chosen = await act(async () => result.current.choose(picked))
    const other = await keepPicture(samplePhoto)
    await act(async () => (event === 'closes' ? unmount() : result.current.choose(other)))

    finish()
    await expect(chosen?.isKept).resolves.toMatchObject({ uri: picked.uri })
    await waitFor(async () => expect(await files.exists(picked.path)).toBe(false))
  },
)
