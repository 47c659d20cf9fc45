/*
 * Reads a baby's breastfeeding and pumping totals, offers those above zero as switches, and sends
 * the finished sentence and the badge to the preview. The rules come from badgeRules: figuresOf
 * turns totals into figures, optionsOf leaves out the zeros, toggled keeps the choice to two, and
 * fancyScreenText words it. The chosen codes and the badge are local state, while the figures come
 * from the database through useStored.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { useEntryBaby } from '#/components/babyChoice'
import { isCramped } from '#/components/fontScale'
import { ChoiceField } from '#/components/form/ChoiceField'
import { Screen, StateView } from '#/components/screen'
import { SwitchRow } from '#/components/selectors'
import { useStored } from '#/components/useStored'
import { t } from '#/i18n'
import { TrackingDrawing } from '#/Images/trackings'
import { logInBackground } from '#/shell/analytics'
import { GlobalConstants } from '#/shell/constants'
import { type BadgeName, badgeNames } from '#/shell/constants/badges'
import { useAppNavigation } from '#/shell/navigation'
import { HeaderStats, NoDataView } from '#/stats'
import { getTotalsOfType } from '#/storage/entries'

import { WideButton } from '../WideButton'

import { Badge } from './Badge'
import {
  analyticsNames,
  fancyScreenText,
  type FigureCode,
  figuresOf,
  optionsOf,
  toggled,
} from './badgeRules'

const { FANCY_SCREEN, FANCY_GENERATE_EVENT } = GlobalConstants

/** The names are the same in every language. */
const badgeOptions = badgeNames.map((name) => ({ label: name, value: name }))

/**
 * Hours are rounded, so 1800 seconds count as 1 hour, but 1799 as 0, which is then not offered. If
 * either read fails, there are no figures at all, rather than half of them.
 */
const readFigures = async (babyId: string) =>
  figuresOf(
    await getTotalsOfType(babyId, GlobalConstants.TRACKING_TYPE_BREASTFEEDING),
    await getTotalsOfType(babyId, GlobalConstants.TRACKING_TYPE_PUMPING),
  )

/** Lets the user choose one or two totals of a baby, and a badge, for a card to share. */
export function FancyConfigurationScreen() {
  const { navigate, goBack } = useAppNavigation()
  const { isDark } = useAppearance()
  const { babyId = '' } = useEntryBaby()
  const stored = useStored(['Tracking'], babyId, () => readFigures(babyId))
  const figures = stored.value
  // Empty while the figures are missing, too.
  const options = figures ? optionsOf(figures) : []

  const [badge, setBadge] = useState<BadgeName>(GlobalConstants.SUPER_MOM)
  const [codes, setCodes] = useState<readonly FigureCode[]>([])
  // A code whose figure is zero or not read yet doesn't count, even if it is still in codes. The
  // switches, the button and the next toggle all start from this list, so a figure that is no
  // longer offered can't take up one of the two places.
  const chosen = codes.filter((code) => figures?.[code])

  function onGeneratePress() {
    // The order is that of the offer, not of the presses, because toggled sorts the codes.
    const [first, second] = chosen
    if (!figures || !first) return
    const button = FANCY_GENERATE_EVENT
    logInBackground(FANCY_SCREEN, { data: first, badge: analyticsNames[badge], button })
    // The second figure is an event of its own, without badge or button, so that one press isn't
    // counted as two cards.
    if (second) logInBackground(FANCY_SCREEN, { data: second })
    // The sentence is made here and travels as plain text. The preview doesn't read the figures
    // again, so later entries don't change a card that is already shown.
    const fancyText = fancyScreenText(figures, chosen)
    navigate('FancyPreviewScreen', { data: { badgeImage: badge, fancyText } })
  }

  // False also while loading or after a failure, so the view for no data checks the figures as
  // well.
  const hasOptions = options.length > 0
  return (
    <Screen
      name="fancyconfig_screen"
      contentStyle={styles.content}
      header={
        <HeaderStats
          statsExport
          title={t('fancy_configuration.configuration')}
          onBackPress={goBack}
        />
      }
      footer={
        hasOptions && (
          <WideButton
            title={t('fancy_configuration.generate')}
            disabled={chosen.length === 0}
            onPress={onGeneratePress}
          />
        )
      }
    >
      {stored.hasFailed && <StateView state="failed" onRetry={stored.readAgain} />}
      {!figures && !stored.hasFailed && <StateView state="loading" />}
      {figures && !hasOptions && <NoDataView />}
      {hasOptions && (
        <>
          <AppText role="heading" font="bold_18">
            {t('fancy_configuration.select_data')}
          </AppText>
          {options.map(({ code, kind, label }) => (
            <View key={code} style={styles.option}>
              {!isCramped() && <TrackingDrawing kind={kind} size={44} isDark={isDark} />}
              <View style={styles.fill}>
                <SwitchRow
                  label={t(label)}
                  isOn={chosen.includes(code)}
                  onChange={() => setCodes(toggled(chosen, code))}
                />
              </View>
            </View>
          ))}
          <ChoiceField
            label={t('fancy_configuration.select_badge')}
            options={badgeOptions}
            value={badge}
            onChange={setBadge}
          />
          <View style={styles.badge}>
            <Badge name={badge} size={240} />
          </View>
        </>
      )}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingVertical: 12, paddingHorizontal: 20 },
  option: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
  badge: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
})
