import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { addressOfPhoto } from '#/components/babyChoice'
import { LoadingSpinner } from '#/components/button'
import { FittedText } from '#/components/fittedText'
import { Photo } from '#/components/Photo'
import { isRtl } from '#/i18n'
import { BabyPicture, PictureVeil } from '#/Images/babyPicture'
import { useAppNavigation } from '#/shell/navigation'
import { Colors, verticalScale } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

import { calculateDaysDiff } from './ageText'
import { getBabySize } from './babySize'
import { SizeBar } from './SizeBar'
import { SwitchBaby } from './SwitchBaby'
import { useStoredBabies } from './useStoredBabies'

/** The baby in view: how it looks, how old and how large it is. */
export function BabyImageSection({ now }: { now: number }) {
  const { line, pick } = useAppearance()
  const { navigate } = useAppNavigation()
  const selected = useAppSelector(({ home }) => home.selected_baby)
  const isSwitching = useAppSelector(({ home }) => home.isBabySwitching)
  const babies = useStoredBabies()
  /** Right after the start nobody knows yet, and the choice itself will show it. */
  const hasOthers = babies ? babies.length > 1 : Boolean(selected.babyId)
  const isListEmpty = useAppSelector(({ home }) => home.babiesSuccess && home.babies?.length === 0)
  const isKnown = Boolean(isListEmpty || babies?.some(({ isSync }) => isSync))
  const stored = babies?.find(({ babyId }) => babyId === selected.babyId)
  const name = selected.name || undefined
  const birthday = selected.birthday || undefined
  const size = birthday ? getBabySize(birthday, now) : undefined

  const openProfile = () => {
    if (stored) navigate('BabyInfoScreen', { selectedBabyData: stored })
  }
  return (
    <View style={[styles.shadow, { borderColor: pick(Colors.transparent, line) }]}>
      <View style={styles.frame}>
        <Background imagePath={stored?.imagePath} />
        <View style={styles.content}>
          {(name || birthday) && (
            <Pressable role="button" onPress={openProfile}>
              {name && (
                <AppText numberOfLines={1} font="bold_32" style={styles.name}>
                  {name}
                </AppText>
              )}
              {birthday && (
                <FittedText numberOfLines={2} font="regular_22" style={styles.age}>
                  {calculateDaysDiff(birthday, now)}
                </FittedText>
              )}
            </Pressable>
          )}
          <SwitchBaby hasOthers={hasOthers} isKnown={isKnown} />
        </View>
        {size && <SizeBar size={size} />}
        {isSwitching && <LoadingSpinner />}
      </View>
    </View>
  )
}

/** The drawn baby shows until the photo has loaded, and where there is none. */
function Background({ imagePath }: { imagePath: string | null | undefined }) {
  const { isDark } = useAppearance()
  const [failed, setFailed] = useState<string>()
  const address = addressOfPhoto(imagePath)
  return (
    <View style={[StyleSheet.absoluteFill, isRtl() && styles.mirrored]}>
      <BabyPicture isDark={isDark} />
      {address && address !== failed && (
        <Photo source={address} transition={200} onError={() => setFailed(address)} />
      )}
      <PictureVeil isDark={isDark} />
    </View>
  )
}

const radius = 15

const styles = StyleSheet.create({
  shadow: {
    alignSelf: 'center',
    width: '90%',
    borderWidth: 1,
    borderRadius: radius,
    boxShadow: `0 4px 14px ${Colors.rgb_898d8d_4}`,
  },
  /** Grows with the phone's font size. */
  frame: { minHeight: verticalScale(190), overflow: 'hidden', borderRadius: radius },
  mirrored: { transform: [{ scaleX: -1 }] },
  content: { flex: 1, justifyContent: 'center', paddingHorizontal: 18, paddingVertical: 10 },
  /** As wide as itself: a Latin name would else leave the others in an Arabic layout. */
  name: { alignSelf: 'flex-start', lineHeight: 38 },
  /** The other half of the card is the baby's face. */
  age: { maxWidth: '45%' },
})
