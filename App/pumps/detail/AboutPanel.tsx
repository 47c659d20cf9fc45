/*
 * Builds the menu below a pump: its guides, its web pages and its removal. The market and the
 * user's locale go through getProductsUrl, and the addresses it finds decide the rows: accessories
 * and video appear only with an address, while manual and website are there in either case. The
 * removal itself is left to the parent through onRemove.
 */
import { useEffect } from 'react'
import { View } from 'react-native'

import { MenuRow } from '#/components/MenuRow'
import { t, type TextKey } from '#/i18n'
import { type PumpTopic, PumpTopicDrawing } from '#/Images/pumps/details'
import { crashReports } from '#/platform/crashReports'
import { links } from '#/platform/links'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { hasFrontPanelPage } from '../catalogue/pumpModels'
import { useMarket } from '../catalogue/useMarket'

import { getProductsUrl } from './detailRules'

const opening = (address: string) => () => {
  // With an empty address a press does nothing, and a link that fails to open is ignored, so that
  // no rejection goes unhandled.
  if (address) links.open(address).catch(() => undefined)
}

const row = (topic: PumpTopic, title: TextKey, onPress: () => void) => (
  <MenuRow
    title={t(title)}
    drawing={<PumpTopicDrawing topic={topic} size={44} />}
    onPress={onPress}
  />
)

/** The guides and pages of a model, and the removal of the pump. */
export function AboutPanel({ model, onRemove }: { model: string; onRemove: () => void }) {
  const navigation = useAppNavigation()
  const locale = useAppSelector(({ user }) => user.userLocale) ?? ''
  const pages = getProductsUrl(useMarket(), model, locale)
  const { productAccessoriesLink: accessories, productVideoLink: video, areMissing } = pages

  // The effect depends on the boolean alone, so rendering again with the same answer sends no
  // second report. A market that is unknown or doesn't sell the model gives false and reports
  // nothing.
  useEffect(() => {
    if (!areMissing) return
    crashReports.recordError(new Error('index -1'), 'BlePumpDetailScreen - Product link missing')
    crashReports.sendUnsentReports()
  }, [areMissing])

  const openFrontPanel = () => navigation.navigate('BleFrontPanelScreen', { name: model })
  return (
    <View>
      {hasFrontPanelPage(model) && row('frontPanel', 'ble_instruction.front_panel', openFrontPanel)}
      {accessories !== '' &&
        row('accessories', 'bluetooth.product_accessories', opening(accessories))}
      {row('manual', 'ble_instruction.user_manual', opening(pages.productManualLink))}
      {row('website', 'bluetooth.product_website', opening(pages.productWebsiteLink))}
      {video !== '' && row('video', 'bluetooth.product_video', opening(video))}
      {row('remove', 'bluetooth.remove_pump', onRemove)}
    </View>
  )
}
