/*
 * Draws the empty state of a chart, with a picture matched to the theme; a caller that gives no
 * message gets the translated standard one.
 */
import { useAppearance } from '#/components/appearance'
import { StateView } from '#/components/screen'
import { t } from '#/i18n'
import { EmptyChartDrawing } from '#/Images/statistics'

export function NoDataView({ message }: { message?: string }) {
  const { isDark } = useAppearance()
  return (
    <StateView
      state="empty"
      drawing={<EmptyChartDrawing isDark={isDark} />}
      message={message ?? t('stats_screen.empty_list_today_message')}
    />
  )
}
