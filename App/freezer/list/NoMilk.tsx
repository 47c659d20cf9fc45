/*
 * Shows the empty state for stored milk, a message with a drawing that is told whether the
 * appearance is dark.
 */
import { useAppearance } from '#/components/appearance'
import { StateView } from '#/components/screen'
import { t } from '#/i18n'
import { ToolDrawing } from '#/Images/tools'

export function NoMilk() {
  const { isDark } = useAppearance()
  return (
    <StateView
      state="empty"
      message={t('stats_screen.empty_list_today_message')}
      drawing={<ToolDrawing tool="milkStorage" size={100} isDark={isDark} />}
    />
  )
}
