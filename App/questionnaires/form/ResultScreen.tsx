/*
 * Frames the end of a questionnaire with a title, a success drawing, congratulations, a message
 * and a coloured bar, followed by the caller's own content. The button sits in the screen's
 * footer, apart from that content, so it is there even while a caller still shows a loading or
 * failed view.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { returnToTab } from '#/components/entry'
import { FittedText } from '#/components/fittedText'
import { Screen } from '#/components/screen'
import { ContentDrawing } from '#/Images/content'
import { scale } from '#/shell/theme'

import { FootButton } from './FootButton'

interface Props {
  /** Of the screen view. */
  name?: string
  title: string
  congratulations: string
  message: string
  buttonTitle: string
  /**
   * Placed below the head and outside its side padding, so the content has to bring its own
   * margins.
   */
  children: ReactNode
}

/** The frame of the screens that end a questionnaire. Its button leads back to the tabs. */
export function ResultScreen(props: Props) {
  const { accent, isDark } = useAppearance()
  return (
    <Screen
      name={props.name}
      footer={<FootButton title={props.buttonTitle} onPress={() => void returnToTab()} />}
      scrollProps={{ tabIndex: 0 }}
    >
      <View style={styles.head}>
        <FittedText role="heading" font="bold_16" align="center">
          {props.title}
        </FittedText>
        <View style={styles.picture}>
          <ContentDrawing kind="success" size={72} isDark={isDark} />
        </View>
        <FittedText font="bold_25" align="center">
          {props.congratulations}
        </FittedText>
        <AppText font="regular_17" align="center">
          {props.message}
        </AppText>
        <View style={[styles.accent, { backgroundColor: accent }]} />
      </View>
      {props.children}
    </Screen>
  )
}

/**
 * The bar's width is worked out once, when the module loads, and does not follow a later change of
 * window size.
 */
const styles = StyleSheet.create({
  head: { gap: 12, paddingTop: 14, paddingHorizontal: 24 },
  picture: { alignItems: 'center', marginTop: 24 },
  accent: { alignSelf: 'center', width: scale(40), height: 4, marginVertical: 12, borderRadius: 2 },
})
