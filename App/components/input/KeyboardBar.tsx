import { type ReactNode } from 'react'
import { InputAccessoryView } from 'react-native'

/** A bar on top of the iOS keyboard, for every field that names its id. */
export function KeyboardBar({ id, children }: { id: string; children: ReactNode }) {
  return <InputAccessoryView nativeID={id}>{children}</InputAccessoryView>
}
