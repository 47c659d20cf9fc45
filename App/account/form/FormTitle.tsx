import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'

/** The texts bring line breaks of their own, which fit few screens. */
export function FormTitle({ children }: { children: string }) {
  return (
    <AppText role="heading" font={isCramped() ? 'bold_16' : 'bold_20'} align="center">
      {children.replace(/\s*\n\s*/g, ' ')}
    </AppText>
  )
}
