/** For tests: the family's screens above a stand-in for the tabs. */
import { photos } from '#/platform/photoPicker/index.test-twin'
import { type TestApp } from '#/services/testApp'
import { type ParametersOf } from '#/shell/navigation'
import { openOneOf } from '#/testing/screens'
import { press, settled } from '#/testing/visits'

import * as screens from '.'

export * from '#/testing/visits'

export async function open<Name extends keyof typeof screens>(
  app: TestApp,
  name: Name,
  ...parameters: ParametersOf<Name>
): Promise<void> {
  await openOneOf(app, screens, name, ...parameters)
  await settled()
}

/** Answers the open dialog that asks where a photo is to come from. */
export function pickPhoto(source: 'Take a Photo...' | 'Choose from Library...'): Promise<void> {
  photos.next = `data:image/jpeg;base64,${Buffer.from('ffd8ffe0', 'hex').toString('base64')}`
  return press(source)
}
