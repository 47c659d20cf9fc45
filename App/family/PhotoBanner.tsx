import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { IconButton } from '#/components/IconButton'
import { Photo } from '#/components/Photo'
import { isRtl, t } from '#/i18n'
import { verticalScale } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

import { type PhotoDialog } from './PhotoDialogs'

interface Props {
  uri: string | undefined
  /** Shows while the photo loads, and where there is none. */
  standIn: ReactNode
  onShow: (dialog: PhotoDialog) => void
  onLoadError?: () => void
}

/** A photo across the screen, with the button that changes it while there is a network. */
export function PhotoBanner({ uri, standIn, onShow, onLoadError }: Props) {
  const { inset, accent, onAccent } = useAppearance()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  return (
    <View>
      <View style={[styles.banner, { backgroundColor: inset }, isRtl() && styles.mirrored]}>
        {standIn}
        {uri && <Photo source={uri} transition={150} onError={onLoadError} />}
      </View>
      <IconButton
        name="camera"
        size={24}
        color={onAccent}
        label={t('accessibility_labels.change_image')}
        onPress={() => onShow(isOnline ? 'edit' : 'offline')}
        style={[styles.edit, { backgroundColor: accent }]}
      />
    </View>
  )
}

export const bannerHeight = verticalScale(220)

const styles = StyleSheet.create({
  banner: { height: bannerHeight, alignItems: 'center', justifyContent: 'center' },
  mirrored: { transform: [{ scaleX: -1 }] },
  edit: { position: 'absolute', top: 12, end: 12, borderRadius: 24 },
})
