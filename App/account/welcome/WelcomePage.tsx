import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { formStyles } from '#/account/form/formStyles'
import { AppText } from '#/components/AppText'
import { isCramped } from '#/components/fontScale'
import { Screen, type ScreenProps } from '#/components/screen'
import { WelcomePicture } from '#/Images/WelcomePicture'

interface Props extends Pick<ScreenProps, 'name' | 'onBack' | 'children'> {
  greeting: string
  paragraphs: string[]
  buttons: ReactNode
}

/** The last page before the app: a greeting, a few words, a picture and the way in. */
export function WelcomePage({ greeting, paragraphs, buttons, children, ...screen }: Props) {
  // Without a name no comma stands before it. Its line is kept, so that nothing moves when it arrives.
  const heading = greeting.replace(/[,،]?\n(!?)$/, '$1\n\u00a0')
  return (
    <Screen
      {...screen}
      scrollProps={{ tabIndex: 0 }}
      contentStyle={[formStyles.content, styles.page]}
      footer={<View style={formStyles.footer}>{buttons}</View>}
    >
      <AppText role="heading" font={isCramped() ? 'bold_18' : 'bold_25'} align="center">
        {heading}
      </AppText>
      {paragraphs.map((paragraph) => (
        <AppText key={paragraph} color="secondaryText" align="center">
          {paragraph}
        </AppText>
      ))}
      <WelcomePicture />
      {children}
    </Screen>
  )
}

const styles = StyleSheet.create({ page: { paddingTop: 48 } })
