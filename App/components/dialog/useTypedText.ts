import { useLayoutEffect, useState } from 'react'

/**
 * The text of a field inside a dialog. What the screen makes of a keystroke reaches the dialog one
 * drawing later; given the old text meanwhile, a phone would put it back and lose the cursor.
 */
export function useTypedText(value: string | undefined, onChange?: (text: string) => void) {
  const [typed, setTyped] = useState<string>()
  // eslint-disable-next-line react-hooks/set-state-in-effect -- it is kept for exactly one drawing
  useLayoutEffect(() => setTyped(undefined), [typed])
  return {
    value: value === undefined ? undefined : (typed ?? value),
    onChangeText: (text: string) => {
      setTyped(text)
      onChange?.(text)
    },
  }
}
