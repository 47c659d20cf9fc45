import { type PropsWithChildren, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { returnToTab } from '#/components/entry'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { Metrics } from '#/shell/theme'

/** The size of a step's picture. */
export const pictureSize = Math.min(Metrics.screenWidth * 0.66, Metrics.screenHeight * 0.36)

interface Props {
  /** The screen view. */
  name: string
  /** The pump is set up, not connected: it has no Bluetooth. */
  isManual?: boolean
  /** What the user is to do, or has to know. */
  message: string
  footer?: ReactNode
  isBusy?: boolean
}

/** The frame of every step of setting up a pump. The header's arrow leaves the set-up; the phone's back key goes back one step. */
export function SetupStep(props: PropsWithChildren<Props>) {
  const { name, isManual, message, footer, isBusy, children } = props
  const title = t(isManual ? 'bluetooth.inLine_header_title' : 'bluetooth.header_title')
  return (
    <Screen
      name={name}
      header={<HeaderTitle title={title} onBackPress={() => void returnToTab()} />}
      footer={footer && <View style={styles.footer}>{footer}</View>}
      isBusy={isBusy}
      scrollProps={{ tabIndex: 0 }}
      contentStyle={styles.content}
    >
      <AppText aria-live="polite" font="bold_18" align="center">
        {message}
      </AppText>
      {children}
    </Screen>
  )
}

/** Takes the room that the texts leave, and has the picture in its middle. */
export function Stage({ children }: PropsWithChildren) {
  return <View style={styles.stage}>{children}</View>
}

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 20, paddingVertical: 16 },
  stage: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  footer: { gap: 16, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 24 },
})
