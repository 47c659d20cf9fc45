/*
 * Shows a drawing of a pump's controls with a numbered legend below it. The name from the route
 * goes through deviceImage to a model, and that model feeds both the drawing and controlsOf, so
 * picture and legend describe the same pump.
 */
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { controlsOf, FrontPanelDrawing } from '#/Images/pumps/FrontPanelDrawing'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { Colors } from '#/shell/theme'

import { deviceImage } from '../catalogue/pumpModels'

/** A model's buttons, numbered in a drawing and named below it. */
export function BleFrontPanelScreen() {
  const { name = '' } = useAppRoute<'BleFrontPanelScreen'>().params ?? {}
  const navigation = useAppNavigation()
  const { accent } = useAppearance()
  const { width } = useWindowDimensions()
  const { model } = deviceImage(name)

  // The drawing leaves 56 of the window's width free and stops growing at 340: a width of 360
  // gives 304, and 400 gives 340. A legend number is the control's index plus one, so the order of
  // controlsOf has to match the numbers in the drawing. Each control also needs a text under
  // ble_front_panel.
  return (
    <Screen
      name="ble_front_panel_screen"
      header={<HeaderTitle title={t('ble_front_panel.title')} onBackPress={navigation.goBack} />}
      contentStyle={styles.content}
      scrollProps={{ tabIndex: 0 }}
    >
      <View style={styles.picture}>
        <FrontPanelDrawing model={model} size={Math.min(width - 56, 340)} />
      </View>
      {controlsOf(model).map((control, index) => (
        <View key={control} accessible style={styles.row}>
          <View style={[styles.number, { backgroundColor: accent }]}>
            <AppText font="bold_16" color="onAccent" maxFontSizeMultiplier={1.3}>
              {index + 1}
            </AppText>
          </View>
          <AppText font="regular_18" style={styles.name}>
            {t(`ble_front_panel.${control}`)}
          </AppText>
        </View>
      ))}
    </Screen>
  )
}

/**
 * The number's circle keeps its 32 by 32 when the user enlarges the text, which is why that text
 * may grow to 1.3 times its size at most.
 */
const styles = StyleSheet.create({
  content: { gap: 14, padding: 20, paddingTop: 8 },
  picture: {
    alignItems: 'center',
    marginBottom: 8,
    borderRadius: 24,
    backgroundColor: Colors.rgb_f9f9f8,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  number: {
    width: 32,
    height: 32,
    borderRadius: 16,
    alignItems: 'center',
    justifyContent: 'center',
  },
  name: { flex: 1 },
})
