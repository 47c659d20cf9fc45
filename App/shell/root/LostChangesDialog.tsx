/*
 * Fetches the lost changes that storage keeps for the signed-in account, puts each into words and
 * shows them in one dialog. It loads when an account is there, when the account changes and
 * whenever onLostChanges calls. OK hides the dialog and has storage forget exactly the changes
 * that were shown. Errors on either way go to the crash reports.
 */
import { useEffect, useState } from 'react'

import { Dialog } from '#/components/dialog'
import { kindName } from '#/components/entryKinds'
import { t } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import { getDateTimeFormatAccToLocale } from '#/shell/dates'
import { ContainerType } from '#/shell/entryCodes'
import { useAppSelector } from '#/state/hooks'
import {
  forgetLostChanges,
  getLostChanges,
  type LostChange,
  onLostChanges,
} from '#/storage/lostChanges'

const report = (error: unknown) => crashReports.recordError(error, 'Lost changes')

/**
 * Which fields the record has depends on its type. A missing kind, time or name becomes an empty
 * text that the joining leaves out, separator included.
 */
async function nameOf({ type, record }: LostChange): Promise<string> {
  switch (type) {
    case 'Tracking': {
      const { isMother, trackingType, trackAt } = record
      // The record holds isMother as a number, whereas kindName takes a boolean.
      const kind = kindName({ isMother: isMother === 1, trackingType: Number(trackingType) })
      const time = await getDateTimeFormatAccToLocale(false, String(trackAt))
      return [kind, time].filter(Boolean).join(' · ')
    }
    case 'VirtualFreezerSchema': {
      const isBag = record.containerType === ContainerType.bag
      return `${t(isBag ? 'bottle_tracking.bag' : 'bottle_tracking.bottle')} ${record.number}`
    }
    case 'UserMotherProfile':
      return t('more.mom_profile')
    case 'AddBaby':
    case 'CaregiverSchema':
      return String(record.name ?? '')
  }
}

/** Tells the user, once, which of her saved corrections could not be kept. */
export function LostChangesDialog() {
  const account = useAppSelector(({ user }) => user.userProfile?.mother?.username)
  const [shown, setShown] = useState<{ account: string; changes: LostChange[]; lines: string[] }>()

  useEffect(() => {
    if (!account) return undefined
    const load = async () => {
      const changes = await getLostChanges(account)
      if (changes.length === 0) return
      const names = await Promise.all(changes.map(nameOf))
      const lines = changes.map(({ refusal }, index) =>
        [names[index], refusal].filter(Boolean).join('\n'),
      )
      // If more is lost while the dialog is open, this replaces the whole list, and OK then
      // forgets the newer one.
      setShown({ account, changes, lines })
    }
    const show = () => void load().catch(report)
    show()
    return onLostChanges(show)
  }, [account])

  // The account is kept with the lines so that after a change of user the former one's changes
  // disappear at once, even before the next load is through.
  if (!shown || shown.account !== account) return null
  // The Set tells equal lines once: two lost profile changes without a refusal read the same and
  // give one line, but `changes` still holds both, so both are forgotten.
  return (
    <Dialog
      comesByItself
      title={t('generic.change_lost_title')}
      message={[t('generic.change_lost'), ...new Set(shown.lines)].join('\n\n')}
      positive={t('generic.ok')}
      positiveOnPress={() => {
        // Hiding comes first, so the user need not wait for storage. The handler still has the old
        // `shown` and passes its changes on.
        setShown(undefined)
        forgetLostChanges(shown.account, shown.changes).catch(report)
      }}
    />
  )
}
