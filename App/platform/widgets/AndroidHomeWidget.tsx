// The library calls these components as plain functions, where the React Compiler's hooks would fail.
'use no memo'

import { FlexWidget, TextWidget } from 'react-native-android-widget'

import { nativeModule } from '../extensions/nativeModule'

import { accent, type Palette } from './palette'
import { type HomeFace, type WidgetTile } from './types'

const sends = (action: string) => ({
  clickAction: 'OPEN_URI',
  clickActionData: { uri: nativeModule.actionLink(action) },
})

function Tile({ tile, palette }: { tile: WidgetTile; palette: Palette }) {
  const { title, value, time, action } = tile
  const small = { fontSize: 11, color: palette.secondaryText, textAlign: 'center' } as const
  return (
    <FlexWidget
      {...sends(action)}
      accessibilityLabel={[title, value, time].join(', ')}
      style={{
        flex: 1,
        width: 0,
        height: 'match_parent',
        margin: 3,
        padding: 3,
        borderRadius: 12,
        alignItems: 'center',
        justifyContent: 'center',
        backgroundColor: palette.tile,
      }}
    >
      <TextWidget text={title} maxLines={1} truncate="END" style={small} />
      <TextWidget
        text={value}
        maxLines={2}
        style={{ fontSize: 14, fontWeight: 'bold', color: palette.text, textAlign: 'center' }}
      />
      <TextWidget text={time} maxLines={2} style={small} />
    </FlexWidget>
  )
}

/** The library draws a picture from left to right, so the rows are mirrored here. */
export function AndroidHomeWidget({ face, palette }: { face: HomeFace; palette: Palette }) {
  const inReadingOrder = <Item,>(items: Item[]) => (face.isRtl ? items.toReversed() : items)
  const header = [
    <FlexWidget key="headline" style={{ flex: 1, width: 0, marginHorizontal: 6 }}>
      <TextWidget
        text={face.headline}
        maxLines={2}
        style={{
          width: 'match_parent',
          fontSize: 14,
          fontWeight: 'bold',
          color: palette.text,
          textAlign: face.isRtl ? 'right' : 'left',
        }}
      />
    </FlexWidget>,
    <TextWidget
      key="more"
      {...sends(face.more.action)}
      accessibilityLabel={face.more.label}
      text={face.more.label}
      style={{
        margin: 3,
        paddingHorizontal: 14,
        paddingVertical: 8,
        borderRadius: 18,
        fontSize: 13,
        color: accent.text,
        backgroundColor: accent.fill,
      }}
    />,
  ]
  return (
    <FlexWidget
      clickAction="OPEN_APP"
      accessibilityLabel={face.headline}
      style={{
        width: 'match_parent',
        height: 'match_parent',
        padding: 8,
        borderRadius: 20,
        backgroundColor: palette.page,
      }}
    >
      <FlexWidget style={{ width: 'match_parent', flexDirection: 'row', alignItems: 'center' }}>
        {inReadingOrder(header)}
      </FlexWidget>
      <FlexWidget style={{ flex: 1, height: 0, width: 'match_parent', flexDirection: 'row' }}>
        {inReadingOrder(face.tiles).map((tile) => (
          <Tile key={tile.action} tile={tile} palette={palette} />
        ))}
      </FlexWidget>
    </FlexWidget>
  )
}
