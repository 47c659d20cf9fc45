import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { LoadingSpinner } from '#/components/button'
import { FittedText } from '#/components/fittedText'
import { IconButton } from '#/components/IconButton'
import { Screen, useLeave } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { deleteWhileOnline } from '#/services/entries/deleteEntry'
import { formatDate } from '#/shell/dates'
import { useAppRoute } from '#/shell/navigation'
import { Colors } from '#/shell/theme'
import { AppActions } from '#/state/app'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'
import { type Tracking } from '#/storage/records'

import { cachedPicture } from '../loader/pictureCache'
import { useAlbumTracking } from '../loader/useAlbumTracking'
import { useSharing } from '../useSharing'

import { Caption } from './Caption'
import { LoopingGallery } from './LoopingGallery'
import { PictureActions } from './PictureActions'

/** With one of the last so many pictures in front, the next page is asked for. */
const nearTheEnd = 5

/** The album's pictures one at a time, on black. */
export function IndividualPictureScreen() {
  const { params } = useAppRoute<'IndividualPictureScreen'>()
  const navigation = useNavigation()
  const leave = useLeave()
  const store = useStore<RootState>()
  const { onEndReached } = useAlbumTracking({ isPassive: true })
  const { share, isPreparing } = useSharing()
  useBlackWindow()

  /** The list as it was when a deletion began: no other picture moves up while the viewer closes. */
  const [listAtDeletion, setListAtDeletion] = useState<Tracking[]>()
  const pictureList = useAppSelector(({ home }) => home.pictureList)
  const entries = listAtDeletion ?? pictureList

  // The picture in front stays when others come or go. If it goes itself, the next takes its place.
  const [front, setFront] = useState({
    index: params.index,
    id: params.imageData[params.index]?.id,
  })
  const position = entries.findIndex(({ id }) => id === front.id)
  const index = position >= 0 ? position : Math.min(front.index, entries.length - 1)
  const entry = entries[index]

  function onIndexChange(next: number) {
    setFront({ index: next, id: entries[next]?.id })
    if (next >= entries.length - nearTheEnd) onEndReached()
  }

  const handleShare = ({ picture }: Tracking) =>
    void share(t('share_app.title'), async () => [await cachedPicture(picture)])

  async function handleDelete({ id, babyId }: Tracking) {
    setListAtDeletion(entries)
    // Milk that the entry has stored stays in stock.
    const problem = await deleteWhileOnline(store, { id, babyId })
    if (problem) {
      setListAtDeletion(undefined)
      ToastMessage(problem)
    } else leave()
  }

  return (
    <Screen name="picture_viewer_Screen" scrolls={false} isEdgeToEdge>
      <SafeAreaView style={styles.screen}>
        <View style={styles.header}>
          <IconButton
            name="back"
            color={Colors.white}
            label={t('accessibility_labels.back_label')}
            onPress={() => navigation.goBack()}
          />
          {entry && (
            <View style={styles.title}>
              <FittedText role="heading" font="bold_16" numberOfLines={1} style={styles.date}>
                {formatDate(entry.trackAt, 'DD.MM.YYYY HH:mm')}
              </FittedText>
            </View>
          )}
        </View>
        {entry && (
          <View style={styles.fill}>
            <Caption entry={entry} />
            <LoopingGallery entries={entries} index={index} onIndexChange={onIndexChange} />
            <PictureActions
              entry={entry}
              onShare={handleShare}
              onDelete={(deleted) => void handleDelete(deleted)}
            />
            {(isPreparing || listAtDeletion) && <LoadingSpinner />}
          </View>
        )}
      </SafeAreaView>
    </Screen>
  )
}

/** The window around the screen is black for as long as it is in front, however it is left. */
function useBlackWindow(): void {
  const dispatch = useAppDispatch()
  const paint = useCallback(() => {
    dispatch(AppActions.darkModeStatus(true))
    return () => void dispatch(AppActions.darkModeStatus(false))
  }, [dispatch])
  useFocusEffect(paint)
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.rgb_000000 },
  fill: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 48,
    paddingStart: 8,
    paddingEnd: 56,
  },
  title: { flex: 1, alignItems: 'center' },
  date: { color: Colors.white },
})
