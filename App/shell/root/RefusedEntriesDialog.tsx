/*
 * Shows the refusals that the signed-in account has not been told of yet, all in one dialog. It
 * looks for them when an account is there and again whenever onRefusals calls. OK hides the dialog
 * and marks just the refusals that were shown, so one that arrives later is still told.
 */
import { useEffect, useState } from 'react'

import { Dialog } from '#/components/dialog'
import { kindName } from '#/components/entryKinds'
import { t } from '#/i18n'
import { crashReports } from '#/platform/crashReports'
import {
  getUntoldRefusals,
  markTold,
  onRefusals,
  type Refusal,
} from '#/services/sync/refusedEntries'
import { getDateTimeFormatAccToLocale } from '#/shell/dates'
import { useAppSelector } from '#/state/hooks'

const report = (error: unknown) => crashReports.recordError(error, 'Refused entries')

/**
 * Gives the kind and time of the entry on one line and, if the server named a reason, that reason
 * on the next.
 */
async function describe({ entry, reason }: Refusal): Promise<string> {
  const time = await getDateTimeFormatAccToLocale(false, entry.trackAt)
  const heading = [kindName(entry), time].filter(Boolean).join(' · ')
  return reason ? `${heading}\n${reason}` : heading
}

/** Tells the user, once, which of her saved entries the server has refused. */
export function RefusedEntriesDialog() {
  const account = useAppSelector(({ user }) => user.userProfile?.mother?.username)
  const [shown, setShown] = useState<{ account: string; refusals: Refusal[]; lines: string[] }>()

  useEffect(() => {
    if (!account) return
    const load = async () => {
      const refusals = await getUntoldRefusals(account)
      if (refusals.length === 0) return
      // The lines keep the order of the refusals. If one of them cannot be worded, nothing is
      // shown or marked, and the error is reported.
      setShown({ account, refusals, lines: await Promise.all(refusals.map(describe)) })
    }
    const show = () => void load().catch(report)
    show()
    return onRefusals(show)
  }, [account])

  // Keeps one user's refusals from being shown to the next after a change of account.
  if (!shown || shown.account !== account) return null
  return (
    <Dialog
      comesByItself
      title={t('generic.entries_refused_title')}
      message={[t('generic.entries_refused'), ...shown.lines].join('\n\n')}
      positive={t('generic.ok')}
      positiveOnPress={() => {
        setShown(undefined)
        markTold(shown.account, shown.refusals).catch(report)
      }}
    />
  )
}
