/*
 * Holds the two dialogs of moving milk: the question before a move and the notice that a move is
 * not possible. The screen owns the state; these components turn a destination or an obstacle into
 * texts and report the answer through callbacks.
 */
import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { Location } from '#/services/milk'

export interface Move {
  id: string
  to: number
}

export function MoveDialog(props: { to: number; onOk: () => void; onCancel: () => void }) {
  const texts = props.to === Location.fridge ? 'moveTo_fridge_popup' : 'moveTo_freezer_popup'
  return (
    <Dialog
      title={t(`${texts}.title`)}
      positive={t(`${texts}.ok`)}
      positiveOnPress={props.onOk}
      negative={t(`${texts}.cancel`)}
      negativeOnPress={props.onCancel}
    />
  )
}

/**
 * The keys are also the `Obstacle` type, so a new obstacle needs just an entry here.
 */
const obstacles = {
  thawed: 'moveTo_freezer_again.title',
  expired: 'virtual_freezer.notification_title2',
} as const

export type Obstacle = keyof typeof obstacles

/** Says why the milk stays where it is. */
export function ObstacleDialog({ obstacle, onClose }: { obstacle: Obstacle; onClose: () => void }) {
  return (
    <Dialog
      title={t(obstacles[obstacle])}
      positive={t('moveTo_freezer_again.ok')}
      positiveOnPress={onClose}
    />
  )
}
