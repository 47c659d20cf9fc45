import { StyleSheet } from 'react-native'

import { AppText, type AppTextProps } from '#/components/AppText'
import { wordsOf } from '#/components/fontScale'

import { Shrinking } from './Shrinking'

/** Below this part of its size a text is cut rather than made unreadable. */
const minimumScale = 0.5

/**
 * A label in a place that can't grow, such as a button or a header: it gets smaller until it fits.
 * Without `numberOfLines` it may take a line for each word, so that no word is broken.
 */
export function FittedText({ children = '', style, ...props }: Props) {
  return (
    <AppText
      adjustsFontSizeToFit
      minimumFontScale={minimumScale}
      {...props}
      numberOfLines={Math.min(props.numberOfLines ?? Infinity, wordsOf(children).length)}
      style={[styles.text, style]}
    >
      {/* Another font needs another width, so the text is fitted anew. */}
      <Shrinking key={props.font} text={children} minimumScale={minimumScale} />
    </AppText>
  )
}

interface Props extends Omit<AppTextProps, 'children'> {
  children?: string
}

const styles = StyleSheet.create({ text: { flexShrink: 1, minWidth: 0, maxWidth: '100%' } })
