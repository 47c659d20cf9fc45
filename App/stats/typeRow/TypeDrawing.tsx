import { useAppearance } from '#/components/appearance'
import { kindOfType } from '#/components/entryKinds'
import { AllTypesDrawing, DailyOverviewDrawing } from '#/Images/statistics'
import { TrackingDrawing } from '#/Images/trackings'
import { GlobalConstants } from '#/shell/constants'

import { type StatsType } from './statsHeaderConfig'

export function TypeDrawing({ type, size }: { type: StatsType; size: number }) {
  const { isDark } = useAppearance()
  if (type === GlobalConstants.TRACKING_TYPE_SELECT_ALL) {
    return <AllTypesDrawing size={size} isDark={isDark} />
  }
  const kind = kindOfType(type)
  if (!kind) return <DailyOverviewDrawing size={size} isDark={isDark} />
  return <TrackingDrawing kind={kind} size={size} isDark={isDark} />
}
