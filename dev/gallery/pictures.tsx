import { use } from 'react'
import { StyleSheet, View } from 'react-native'
import { NavigationContainer } from '@react-navigation/native'

import { BabySelectionModal, SiriBabySelectionModal } from '#/components/babyChoice'
import { TrackingPicture } from '#/components/trackingPicture'
import { files } from '#/platform/files'
import { HomeActions } from '#/state/home'
import { useAppDispatch } from '#/state/hooks'
import { saveAccepted } from '#/storage/writes'

import { type Group } from './types'

const nothing = () => {}

const photo = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 350 220">
  <rect width="350" height="220" fill="#c6d1f5"/><circle cx="255" cy="70" r="34" fill="#fef1d1"/>
  <path d="M0 160Q90 90 180 150T350 130V220H0Z" fill="#9db8a3"/>
  <path d="M0 190Q120 140 230 185T350 175V220H0Z" fill="#6f957b"/></svg>`

const path = 'cache/Album/gallery.png'

/** What the pages show is put on the phone first; the gallery waits for it. */
const stored = (async () => {
  await files.copy(`data:image/svg+xml,${encodeURIComponent(photo)}`, path)
  const baby = { birthday: '2026-01-02', username: 'nora' }
  await saveAccepted('AddBaby', [
    { ...baby, babyId: '1', name: 'Mia', imagePath: path },
    { ...baby, babyId: '2', name: 'Benjamin Alexander Maximilian' },
    { ...baby, babyId: '3', name: 'ليلى' },
  ])
})()

function Picture(props: { picture?: string }) {
  use(stored)
  return (
    <View style={styles.margin}>
      <TrackingPicture onPicChange={nothing} {...props} />
    </View>
  )
}

function Babies({ isByVoice = false }) {
  use(stored)
  const dispatch = useAppDispatch()
  return (
    <NavigationContainer>
      <View onLayout={() => dispatch(HomeActions.setSelectedBaby({ babyId: '1' }))}>
        {isByVoice ? (
          <SiriBabySelectionModal baby={{ babyId: '1', choose: nothing }} onClose={nothing} />
        ) : (
          <BabySelectionModal cancelBabyPress={nothing} />
        )}
      </View>
    </NavigationContainer>
  )
}

export const pictures: Group = {
  title: 'Pictures and babies',
  fullScreen: true,
  states: [
    { name: 'No picture', render: () => <Picture /> },
    { name: 'Picture', render: () => <Picture picture="gallery" /> },
    { name: 'Babies', render: () => <Babies /> },
    { name: 'Babies, for the voice assistant', render: () => <Babies isByVoice /> },
  ],
}

const styles = StyleSheet.create({
  margin: { margin: 20 },
})
