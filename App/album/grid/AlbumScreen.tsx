/*
 * Lays out the album in rows of tiles and lets the user share several pictures at once.
 * useAlbumTracking supplies the entries, the filter and the paging, and the same list goes to
 * useBackgroundDownload. Whether chosenIds is set decides the mode: it changes the header, the
 * footer, the back action and what a press on a tile does.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useIsFocused } from '@react-navigation/native'

import { useAppearance } from '#/components/appearance'
import { LongList } from '#/components/list'
import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'
import { TrackingDrawing } from '#/Images/trackings'
import { useAppNavigation } from '#/shell/navigation'
import { HeaderStats } from '#/stats'
import { type Tracking } from '#/storage/records'

import { cachedPicture } from '../loader/pictureCache'
import { useAlbumTracking } from '../loader/useAlbumTracking'
import { useBackgroundDownload } from '../loader/useBackgroundDownload'
import { useSharing } from '../useSharing'
import { WideButton } from '../WideButton'

import { inRows, toggled } from './gridRules'
import { TileRow } from './TileRow'

/** The selected baby's pictures, newest first. A tile opens the viewer, or in share mode is ticked. */
export function AlbumScreen() {
  const { navigate } = useAppNavigation()
  const album = useAlbumTracking()
  const imageData = album.imageDataList ?? []
  useBackgroundDownload(album.imageDataList)
  const { share, isPreparing } = useSharing()

  /** The ids of the chosen entries. Missing outside share mode, which any change of focus ends. */
  const [chosenIds, setChosenIds] = useState<readonly string[]>()
  // The hook stands first in the condition so that it runs in every render; behind chosenIds it
  // would be skipped at times, which React forbids. Setting state while rendering is fine here,
  // since the next pass finds chosenIds missing and doesn't set it again.
  if (!useIsFocused() && chosenIds) setChosenIds(undefined)
  const endShareMode = () => setChosenIds(undefined)
  // An entry that is deleted meanwhile is no longer chosen.
  const chosen = chosenIds?.flatMap((id) => imageData.filter((entry) => entry.id === id)) ?? []
  // An empty array is share mode with nothing ticked, and undefined is no share mode. The checks
  // below rely on an empty array being truthy.
  const selection = chosenIds && chosen.map(({ id }) => id)

  // The tiles hand back the very objects of imageData, so indexOf finds the entry by identity.
  function onClick(entry: Tracking) {
    // Starts from selection, not chosenIds, so the ids of deleted entries drop out and don't count
    // towards the limit of ten.
    if (selection) setChosenIds(toggled(selection, entry.id))
    else navigate('IndividualPictureScreen', { index: imageData.indexOf(entry), imageData })
  }

  async function onShare() {
    // One picture that can't be had rejects the whole list, so a part of the selection is never
    // shared as if it were all.
    const download = () => Promise.all(chosen.map(({ picture }) => cachedPicture(picture)))
    // Unless the sharing succeeds, the ticks stay for another try.
    if (await share(t('tracking.share_picture'), download)) endShareMode()
  }

  // Seven pictures make rows of 3, 3 and 1. The first row has an item type of its own, as its
  // layout differs from the others.
  return (
    <Screen
      name="album_screen"
      scrolls={false}
      isBusy={isPreparing}
      onBack={selection && endShareMode}
      header={
        <HeaderStats
          title={t(selection ? 'tracking.share_picture' : 'tracking.album_screen')}
          isListViewSelected
          showCalendarIcon={false}
          onExportIconPress={() => setChosenIds([])}
          filteredMemberData={album.filter.memberIds}
          updateFilterData={album.updateFilterData}
          rightText={selection && t('login.cancel')}
          onClickRightText={endShareMode}
        />
      }
      footer={
        selection && (
          <View style={styles.footer}>
            <WideButton
              title={t('fancy_preview.share')}
              disabled={selection.length === 0}
              onPress={() => void onShare()}
            />
          </View>
        )
      }
    >
      <LongList
        // Another filter starts another list, at its top.
        key={JSON.stringify(album.filter)}
        label={t('tracking.album_screen')}
        data={inRows(imageData)}
        keyExtractor={(_, row) => String(row)}
        getItemType={(_, row) => (row === 0 ? 'headerBlock' : 'row')}
        renderItem={({ item, index }) => (
          <TileRow
            entries={item}
            isHeaderBlock={index === 0}
            selection={selection}
            onPress={onClick}
          />
        )}
        ListEmptyComponent={<NoPictures album={album} />}
        refreshing={album.refresh}
        onRefresh={album.onRefresh}
        onEndReached={album.onEndReached}
        onEndReachedThreshold={0.5}
        contentContainerStyle={styles.content}
      />
    </Screen>
  )
}

function NoPictures({ album }: { album: ReturnType<typeof useAlbumTracking> }) {
  const { isDark } = useAppearance()
  // Comes first, because with the list missing as well, the next check would show the loading
  // state and hide the retry.
  if (album.hasFailed) return <StateView state="failed" onRetry={album.readAgain} />
  // A missing list is not read yet, while an empty one has been read. During a refresh the empty
  // view stays, as the list shows its own sign of it.
  if (!album.imageDataList || (album.loading && !album.refresh))
    return <StateView state="loading" />
  return (
    <StateView
      state="empty"
      drawing={<TrackingDrawing kind="picture" size={120} isDark={isDark} />}
      message={t('stats_screen.empty_list_today_message')}
    />
  )
}

/** The last row and the share button keep clear of the button that floats over the tabs. */
const styles = StyleSheet.create({ content: { paddingBottom: 80 }, footer: { paddingEnd: 68 } })
