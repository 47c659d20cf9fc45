import { useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { type BottomTabBarProps } from '@react-navigation/bottom-tabs'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useAppearance } from '#/components/appearance'
import { Touchable } from '#/components/Touchable'
import { isRtl, t } from '#/i18n'
import { AddDrawing } from '#/Images/addAndClose'
import { Analytics } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { openAddress } from '#/shell/links'
import { NavigationService } from '#/shell/navigation'
import { Colors, verticalScale } from '#/shell/theme'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { BottomBanner } from '../banner/BottomBanner'
import { externalShop } from '../shop/shopAddress'

import { addButtonSize, addButtonSpace } from './addButtonSpace'
import { Tab } from './Tab'

/** The five tabs, above them the running stopwatches, and floating above both the add button. */
export function BottomTabComponent({ state, navigation }: BottomTabBarProps) {
  const dispatch = useAppDispatch()
  const { pick } = useAppearance()
  const { bottom } = useSafeAreaInsets()
  const { width } = useWindowDimensions()
  const shop = useAppSelector(externalShop)
  // The role is the server's word, which may not know of a first baby yet.
  const isWithoutBaby = useAppSelector(
    ({ user, home }) => user.userRole === GlobalConstants.NONE && !home.selected_baby.babyId,
  )
  const tabWidth = width / state.routes.length

  const openTab = async (name: string) => {
    if (isWithoutBaby) {
      dispatch(AppActions.showPopup(true))
      return navigation.navigate('More')
    }
    const isShop = name === 'Shop'
    dispatch(HomeActions.shopSelected(isShop))
    if (isShop) {
      await new Analytics().logEvent(Constants.SHOP, { button: 'access_shop_from_navigation_bar' })
    }
    if (!isShop || !shop) return navigation.navigate(name)
    navigation.navigate('Baby')
    openAddress(shop)
  }

  const addEntry = () => {
    if (isWithoutBaby) dispatch(AppActions.showPopup(true))
    else NavigationService.navigate('TrackingScreen')
  }

  return (
    <View style={styles.bar}>
      <View style={styles.space}>
        <AddButton onPress={addEntry} />
      </View>
      <BottomBanner />
      <View
        role="tablist"
        style={[
          styles.row,
          { backgroundColor: pick(Colors.white, '#2A2A2A'), paddingBottom: bottom },
        ]}
      >
        <Animated.View
          style={[
            styles.slider,
            {
              width: tabWidth - 20,
              transform: [{ translateX: state.index * tabWidth * (isRtl() ? -1 : 1) }],
              transitionProperty: 'transform',
              transitionDuration: 350,
              transitionTimingFunction: 'ease-out',
            },
          ]}
        />
        {state.routes.map(({ key, name }, position) => (
          <Tab
            key={key}
            name={name}
            isFocused={position === state.index}
            isOutside={name === 'Shop' && shop !== undefined}
            onPress={() => void openTab(name)}
          />
        ))}
      </View>
    </View>
  )
}

/** There is one as soon as there has been a baby to make entries for. */
function AddButton({ onPress }: { onPress: () => void }) {
  const hasBaby = useAppSelector(
    ({ home }) => Boolean(home.selected_baby.babyId) || Boolean(home.babies?.length),
  )
  const [hasHadBaby, setHadBaby] = useState(hasBaby)
  if (hasBaby && !hasHadBaby) setHadBaby(true)
  if (!hasHadBaby) return null
  return (
    <Touchable
      aria-label={t('accessibility_labels.tracking_button')}
      onPress={onPress}
      style={styles.trackingButton}
    >
      <AddDrawing size={70} color={Colors.rgb_000000} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  /**
   * Reaches over the end of the screen above, and lets the touches beside the button through: a
   * phone gives none to what lies outside the view that it belongs to.
   */
  bar: { marginTop: -addButtonSpace, pointerEvents: 'box-none' },
  space: { height: addButtonSpace, alignItems: 'flex-end', pointerEvents: 'box-none' },
  row: { flexDirection: 'row', boxShadow: `0 -2px 8px ${Colors.rgb_898d8d33}` },
  slider: {
    position: 'absolute',
    top: 0,
    start: 0,
    height: 3,
    marginHorizontal: 10,
    backgroundColor: Colors.rgb_ffcd00,
  },
  trackingButton: {
    width: addButtonSize,
    height: addButtonSize,
    marginHorizontal: verticalScale(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 40,
    backgroundColor: Colors.rgb_ffcd00,
    boxShadow: `0 4px 10px ${Colors.rgba_0000004c}`,
  },
})
