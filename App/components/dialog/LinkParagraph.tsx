/*
 * Joins an explanation and its link in one paragraph, so that they wrap as running text, and opens
 * the link's address when it is pressed.
 */
import { AppText } from '#/components/AppText'

import { DialogStyles } from './DialogStyles'
import { openLink } from './openLink'
import { type DialogContentProps } from './types'

/** An explanation that runs into a link or, in Danish, begins with one. */
export function LinkParagraph(props: DialogContentProps & { color: string }) {
  const { usText, usTextLink, usLink, language, color } = props
  // An empty string counts as missing here, and then nothing is drawn at all.
  if (!usText || !usLink) return null
  const link = (
    <AppText role="link" onPress={() => openLink(usLink)} style={[DialogStyles.link, { color }]}>
      {usTextLink}
    </AppText>
  )
  return (
    <AppText style={[DialogStyles.privacyHeader, { color }]}>
      {language === 'Danish' ? (
        <>
          {link} {usText}
        </>
      ) : (
        <>
          {usText} {link}
        </>
      )}
    </AppText>
  )
}
