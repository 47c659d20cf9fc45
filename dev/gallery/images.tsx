import { type PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AddDrawing, CloseDrawing } from '#/Images/addAndClose'
import { BabyAvatar, BabyPicture, PictureVeil } from '#/Images/babyPicture'
import { CaregiverBadge, MotherBadge, StopwatchBadge } from '#/Images/badges'
import { BreastDrawing } from '#/Images/breasts'
import { Icon, type IconName } from '#/Images/icons'
import { NappyDrawing, type NappyKind } from '#/Images/nappies'
import { SizeDrawing, type SizeObject } from '#/Images/sizes'
import { StartScene } from '#/Images/startScene/StartScene'
import { TabDrawing, type TabName } from '#/Images/tabs'
import { type Tool, ToolDrawing } from '#/Images/tools'
import { TrackingDrawing, type TrackingKind } from '#/Images/trackings'
import { Colors } from '#/shell/theme'

import { type Group } from './types'

const trackings: TrackingKind[] = [
  'breastfeeding',
  'pumping',
  'bottle',
  'nappy',
  'sleep',
  'weight',
  'length',
  'picture',
  'contraction',
]
const tools: Tool[] = ['milkStorage', 'checklists', 'tests', 'reminders']
const nappies: NappyKind[] = ['pee', 'poo', 'both']
const languages = ['en', 'fr', 'it', 'pt', 'es', 'ru', 'sv', 'ar', 'pl']
const tabs: TabName[] = ['Baby', 'Stats', 'Shop', 'Album', 'More']
const icons: IconName[] = [
  'back',
  'forward',
  'previous',
  'next',
  'up',
  'down',
  'cross',
  'check',
  'info',
  'search',
  'heart',
  'filledHeart',
  'calendar',
  'camera',
  'trash',
  'offline',
  'pump',
]
const sizes: SizeObject[] = [
  'fullTermBaby',
  'cat',
  'chair',
  'largeBottle',
  'laptop',
  'magazine',
  'spaghetti',
  'kitchenPaper',
  'smartphone',
  'pen',
  'handCream',
  'popsicle',
  'highlighter',
  'creditCard',
  'nailPolish',
  'hairpin',
  'earphones',
  'button',
  'fingerNail',
  'ladybug',
  'rice',
  'linseed',
  'chiaSeed',
  'snowCrystal',
  'cherry',
  'walnut',
  'apricot',
  'lemon',
]

export const images: Group = {
  title: 'Images',
  states: [
    { name: 'Entries', render: () => <Trackings /> },
    { name: 'Tools, and the badges of other pictures', render: () => <ToolsAndBadges /> },
    { name: 'Nappies, the second one chosen', render: () => <Nappies /> },
    { name: 'Sides of a feed by language', render: () => <Breasts /> },
    { name: 'Tabs, plain and focused, and the way in and out', render: () => <Tabs /> },
    { name: 'Icons', render: () => <Icons /> },
    { name: 'Sizes', render: () => <Sizes /> },
    { name: 'A baby without a photo', render: () => <Baby /> },
    {
      name: 'Start screen',
      render: () => (
        <View style={styles.screen}>
          <StartScene isPaused={false} />
        </View>
      ),
    },
  ],
}

function Row({ children }: PropsWithChildren) {
  return <View style={styles.row}>{children}</View>
}

function Trackings() {
  const { isDark } = useAppearance()
  return (
    <Row>
      {trackings.map((kind) => (
        <TrackingDrawing key={kind} kind={kind} size={70} isDark={isDark} />
      ))}
    </Row>
  )
}

function ToolsAndBadges() {
  const { isDark } = useAppearance()
  return (
    <Row>
      {tools.map((tool) => (
        <ToolDrawing key={tool} tool={tool} size={55} isDark={isDark} />
      ))}
      <StopwatchBadge size={20} />
      <MotherBadge size={20} />
      <CaregiverBadge size={20} />
    </Row>
  )
}

function Nappies() {
  const { isDark } = useAppearance()
  return (
    <Row>
      {nappies.map((kind) => (
        <NappyDrawing key={kind} kind={kind} size={70} isChosen={kind === 'poo'} isDark={isDark} />
      ))}
    </Row>
  )
}

function Breasts() {
  const { isDark } = useAppearance()
  return (
    <Row>
      {languages.map((language) => (
        <View key={language} style={styles.pair}>
          <BreastDrawing side="left" language={language} size={72} isDark={isDark} />
          <BreastDrawing side="right" language={language} size={72} isDark={isDark} />
        </View>
      ))}
    </Row>
  )
}

function Tabs() {
  const { text } = useAppearance()
  return (
    <Row>
      {tabs.map((tab) => (
        <View key={tab} style={styles.pair}>
          <TabDrawing tab={tab} size={21} color={Colors.rgb_888B8D} isFocused={false} />
          <TabDrawing tab={tab} size={21} color={text} isFocused />
        </View>
      ))}
      <View style={styles.addButton}>
        <AddDrawing size={70} color={Colors.rgb_000000} />
      </View>
      <CloseDrawing size={70} />
    </Row>
  )
}

function Icons() {
  const { text } = useAppearance()
  return (
    <Row>
      {icons.map((name) => (
        <Icon key={name} name={name} size={30} color={text} />
      ))}
    </Row>
  )
}

function Sizes() {
  return (
    <Row>
      {sizes.map((object) => (
        <SizeDrawing key={object} object={object} size={40} />
      ))}
    </Row>
  )
}

function Baby() {
  const { isDark } = useAppearance()
  return (
    <Row>
      <View style={styles.card}>
        <BabyPicture isDark={isDark} />
        <PictureVeil isDark={isDark} />
      </View>
      <BabyAvatar size={35} />
      <BabyAvatar size={48} />
    </Row>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginHorizontal: 20 },
  pair: { flexDirection: 'row', gap: 6 },
  addButton: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 65,
    height: 65,
    borderRadius: 40,
    backgroundColor: Colors.rgb_ffcd00,
  },
  card: { width: '100%', height: 235, borderRadius: 15, overflow: 'hidden' },
  screen: { height: 844 },
})
