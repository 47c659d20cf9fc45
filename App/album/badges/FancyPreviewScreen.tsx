/*
 * Draws the card from the badge and the sentence in the route's params, and turns that same view
 * into a PNG when the user presses share. The callback given to useSharing captures the card,
 * writes the file and resolves to its path, and the screen is busy as long as isPreparing says so.
 */
import { useRef } from 'react'
import { StyleSheet, type View } from 'react-native'

import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { files } from '#/platform/files'
import { pathForSharing } from '#/platform/files/copies'
import { capturePng } from '#/platform/viewCapture'
import { logInBackground } from '#/shell/analytics'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'

import { useSharing } from '../useSharing'
import { WideButton } from '../WideButton'

import { BadgeCard } from './BadgeCard'

/** Each share replaces the file of the one before. */
async function captureScreenshot(card: View | null): Promise<string[]> {
  // The ref is null before the card is mounted and after it is gone. Throwing rejects the promise,
  // so no path to an unwritten file is returned.
  if (!card) throw new Error('The card is not shown')
  const path = pathForSharing('Lunova-Varuvi.png')
  // Awaited, so the path is handed on only once the file is complete.
  await files.write(path, await capturePng(card))
  return [path]
}

/** Shows a badge card, and shares it as a picture. */
export function FancyPreviewScreen() {
  const { badgeImage, fancyText } = useAppRoute<'FancyPreviewScreen'>().params.data
  const navigation = useAppNavigation()
  const card = useRef<View>(null)
  const { share, isPreparing } = useSharing()

  function onShare() {
    // The card is read from the ref when the callback runs, not when the screen renders. The event
    // below is logged for the press, whatever comes of the sharing.
    void share('Share Screenshot', () => captureScreenshot(card.current))
    logInBackground(GlobalConstants.FANCY_SCREEN, { button: GlobalConstants.FANCY_SHARE_EVENT })
  }

  return (
    <Screen
      scrolls={false}
      isBusy={isPreparing}
      contentStyle={styles.content}
      header={
        <HeaderTitle
          title={t('fancy_preview.preview')}
          onBackPress={navigation.goBack}
          closeButton
          onClosePress={() => navigation.popToTop()}
        />
      }
      footer={<WideButton title={t('fancy_preview.share')} onPress={onShare} />}
    >
      <BadgeCard ref={card} badge={badgeImage} sentence={fancyText} />
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { alignItems: 'center', justifyContent: 'center' } })
