/*
 * Draws a text of HTML in the small regular font and the caller's colour, once `cleanHtml` has
 * tidied it, and hands the address of a pressed link to `openLink`. The fonts, text properties and
 * link handler are made once, so the renderer gets the same objects at every drawing.
 */
import { Dimensions } from 'react-native'
import { type MixedStyleDeclaration, RenderHTML } from '@native-html/render'

import { fontScaleCap } from '#/components/fontScale'
import { Fonts } from '#/shell/theme'

import { cleanHtml } from './cleanHtml'
import { openLink } from './openLink'

const { width } = Dimensions.get('window')
const regular = Fonts.style.regular_12
const { fontFamily, fontWeight } = Fonts.style.bold_12
/**
 * Only family and weight, so that bold words keep the size of the text around them.
 */
const bold: MixedStyleDeclaration = { fontFamily, fontWeight }

/** The renderer takes only the families that it is told of. */
const families = [regular.fontFamily, fontFamily].flatMap((family) => family.split(', '))

const textProps = { maxFontSizeMultiplier: fontScaleCap.text }
const rendererProps = { a: { onPress: (_event: unknown, href: string) => openLink(href) } }

export function HtmlMessage({ html, color }: { html: string; color: string }) {
  return (
    <RenderHTML
      contentWidth={width}
      source={{ html: cleanHtml(html) }}
      systemFonts={families}
      baseStyle={{ ...regular, color }}
      tagsStyles={{
        p: { paddingVertical: 0, paddingHorizontal: 5 },
        b: bold,
        strong: bold,
        a: { color, textDecorationColor: color },
      }}
      defaultTextProps={textProps}
      renderersProps={rendererProps}
    />
  )
}
