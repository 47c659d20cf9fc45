/*
 * Takes the picture slot through picking, refusing, removing and locking, with the picker, the
 * permissions and the download under the tests' control. What the user would do is set in `photos`
 * and `user` before the presses. The outcome is read from `onPicChange`, from those two objects
 * and from the dialog that is open.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { type ComponentProps } from 'react'
import { Provider } from 'react-redux'

import { files } from '#/platform/files'
import { serveDownload } from '#/platform/files/index.test-twin'
import { user } from '#/platform/permissions/index.test-twin'
import { photos, samplePhoto } from '#/platform/photoPicker/index.test-twin'
import { Constants } from '#/shell/constants'
import { plainStore } from '#/testing/plainStore'

import { TrackingPicture } from '.'

const store = plainStore()

function show(props: Partial<ComponentProps<typeof TrackingPicture>> = {}) {
  const onPicChange = jest.fn()
  render(
    <Provider store={store}>
      <TrackingPicture onPicChange={onPicChange} {...props} />
    </Provider>,
  )
  return onPicChange
}

/**
 * The asynchronous `act` lets promises that the press started, such as those of the picker, go on
 * before the next step.
 */
const press = (name: string) =>
  act(async () => void fireEvent.press(screen.getByRole('button', { name })))

const pickFromLibrary = async () => {
  await press('Picture view')
  await press('Choose from Library...')
}

// These objects are shared by the tests, so counts and answers left by one would show up in the
// next.
beforeEach(() => {
  photos.next = samplePhoto
  photos.taken = 0
  Object.assign(user, { asked: [], offers: [], wantsSettings: false })
})

test('a photo is handed on as a file that outlives the picker', async () => {
  const onPicChange = show()
  await pickFromLibrary()
  const [[file]] = onPicChange.mock.calls
  expect(file).toMatchObject({ type: 'image/jpeg', name: file.path.split('/').at(-1) })
  // Reads the content back through the path, as a name and a type alone would not prove that the
  // file exists.
  expect(Buffer.from(await files.read(file.path)).toString()).toBe('a photo')
  expect(screen.queryByText('Select a Photo')).toBeNull()
})

test('picking nothing changes nothing', async () => {
  // The picker comes back without a photo.
  photos.next = undefined
  const onPicChange = show()
  await pickFromLibrary()
  expect(onPicChange).not.toHaveBeenCalled()
  expect(screen.queryByText('Select a Photo')).toBeNull()
})

test.each([
  ['refused', 'undetermined', false, { asked: 1, offers: 1, taken: 0 }],
  ['given now', 'undetermined', true, { asked: 1, offers: 0, taken: 1 }],
  ['given before', 'granted', false, { asked: 0, offers: 0, taken: 1 }],
])('the camera with a permission that is %s', async (_, status, allows, expected) => {
  // Only an undetermined permission is asked for. In the last row it is granted already, so the
  // photo is taken although `allows` is false.
  localStorage.setItem('permission:camera', status)
  user.allows = allows
  show()
  await press('Picture view')
  await press('Take a Photo...')
  const { asked, offers } = user
  expect({ asked: asked.length, offers: offers.length, taken: photos.taken }).toEqual(expected)
  // After a refusal the library is still on offer.
  expect(screen.queryByText('Select a Photo') !== null).toBe(expected.taken === 0)
})

test('a removed picture leaves an empty slot', async () => {
  const onPicChange = show()
  await pickFromLibrary()
  await press('Picture view')
  await press('Delete picture')
  // The empty object tells the screen that the picture is gone, where a picked file would carry
  // its `uri`.
  expect(onPicChange).toHaveBeenLastCalledWith({})
  await press('Picture view')
  // A filled slot would open the edit dialog. This one asks for a source, so it is empty again.
  expect(screen.getByText('Select a Photo')).toBeOnTheScreen()
})

test('a picture that the entry needs can only be changed, and a locked one only looked at', async () => {
  // Has to come before `show`, because the slot asks for the picture's address as soon as it
  // mounts.
  serveDownload(`${Constants.BASE_URL}rest/tracking/picture/a1`, 'picture')
  show({ picture: 'a1', hideDelete: true })
  await press('Picture view')
  expect(screen.queryByText('Delete picture')).toBeNull()
  await press('Change picture')
  expect(screen.getByText('Select a Photo')).toBeOnTheScreen()
  // Otherwise two slots would answer to the same button name.
  screen.unmount()

  show({ picture: 'a1', isEditable: false })
  await press('Picture view')
  // The slot is disabled, so the press opens no dialog.
  expect(screen.queryByText('Edit picture')).toBeNull()
})
