import { Text } from 'react-native'

import { fontScaleCap } from '#/components/fontScale'

import { DialogStyles } from './DialogStyles'
import { openLink } from './openLink'
import { type DialogContentProps } from './types'

/** An explanation that runs into a link or, in Danish, begins with one. */
export function LinkParagraph(props: DialogContentProps & { color: string }) {
  const { usText, usTextLink, usLink, language, color } = props
  if (!usText || !usLink) return null
  const link = (
    <Text role="link" onPress={() => openLink(usLink)} style={[DialogStyles.link, { color }]}>
      {usTextLink}
    </Text>
  )
  return (
    <Text maxFontSizeMultiplier={fontScaleCap.text} style={[DialogStyles.privacyHeader, { color }]}>
      {language === 'Danish' ? (
        <>
          {link} {usText}
        </>
      ) : (
        <>
          {usText} {link}
        </>
      )}
    </Text>
  )
}
