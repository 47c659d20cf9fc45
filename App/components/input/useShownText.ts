import { useState } from 'react'

import { followValue, showValue, type } from './shownText'
import { type CustomTextInputProps } from './types'

/** The text of a field, and what to do when the user changes it. */
export function useShownText<Index>(props: CustomTextInputProps<Index>) {
  const { index, isSecChange = false, showAs, onChangeText } = props
  const value = props.value ?? ''
  const [shown, setShown] = useState(() => showValue(value))
  if (value !== shown.value) setShown(followValue(shown, value))

  const changeText = (text: string) => {
    setShown((before) => type(before, showAs?.(text) ?? text, isSecChange))
    onChangeText?.(index, text)
  }
  return [shown.text, changeText] as const
}
