import { useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { Gallery, type GalleryRefType } from 'react-native-zoom-toolkit'

import { isRtl, t } from '#/i18n'
import { type Tracking } from '#/storage/records'

import { AlbumPicture } from '../AlbumPicture'

interface Props {
  entries: readonly Tracking[]
  /** The position of the picture in front. */
  index: number
  onIndexChange: (index: number) => void
}

/** The library's gallery doesn't loop. So it gets this many pages on each side, on which the pictures repeat. */
const pagesPerSide = 2000

/** A double tap goes straight to it, and a photo has only 720 pixels a side. */
const largestZoom = 3

/** The library's long press can't be turned off, and after one the resting finger could no longer swipe. */
const noLongPress = 3_600_000

const steps = [{ name: 'increment' }, { name: 'decrement' }]

/** Pictures to swipe through and zoom into. After the last one comes the first. */
export function LoopingGallery(props: Props) {
  const reach = props.entries.length > 1 ? pagesPerSide : 0
  return <Pages key={reach} reach={reach} {...props} />
}

function Pages({ entries, index, onIndexChange, reach }: Props & { reach: number }) {
  const gallery = useRef<GalleryRefType>(null)
  const [size, setSize] = useState<{ width: number; height: number }>()
  const [frontPage, setFrontPage] = useState(reach)
  const { length } = entries
  // Counted from the page in front, which so keeps its picture when the list changes.
  const indexOn = (page: number) => (((index + page - frontPage) % length) + length) % length
  const pages = Array.from({ length: 2 * reach + 1 }, (_, page) => page)

  // The library keeps calling the listener that it was given first.
  const turnTo = useRef<(page: number) => void>(undefined)
  useLayoutEffect(() => {
    turnTo.current = (page) => {
      setFrontPage(page)
      onIndexChange(indexOn(page))
    }
  })

  return (
    <GestureHandlerRootView style={styles.fill}>
      <View
        accessible
        role="slider"
        aria-label={t('accessibility_labels.picture_label')}
        aria-valuemin={1}
        aria-valuemax={length}
        aria-valuenow={index + 1}
        accessibilityActions={steps}
        onAccessibilityAction={({ nativeEvent }) =>
          gallery.current?.setIndex(frontPage + (nativeEvent.actionName === 'increment' ? 1 : -1))
        }
        onLayout={({ nativeEvent: { layout } }) =>
          setSize({ width: layout.width, height: layout.height })
        }
        style={styles.fill}
      >
        <Gallery
          ref={gallery}
          data={pages}
          initialIndex={reach}
          windowSize={5}
          gap={16}
          maxScale={largestZoom}
          longPressDuration={noLongPress}
          rtl={isRtl()}
          onIndexChange={(page) => turnTo.current?.(page)}
          renderItem={(page) => (
            <View style={size}>
              <AlbumPicture id={entries[indexOn(page)]?.picture ?? ''} contentFit="contain" />
            </View>
          )}
        />
      </View>
    </GestureHandlerRootView>
  )
}

const styles = StyleSheet.create({ fill: { flex: 1 } })
