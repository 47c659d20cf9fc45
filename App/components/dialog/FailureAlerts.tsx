/*
 * Collects the failures reported while it is mounted and shows each in an `ErrorDialog` of its
 * own, until its button is pressed.
 */
import { useEffect, useState } from 'react'

import { type FailureAlert, onFailureAlert } from '#/shell/failures'

import { ErrorDialog } from './ErrorDialog'

interface Shown extends FailureAlert {
  number: number
}

/** What `showFailureAlert` tells, whichever screen is open by now. */
export function FailureAlerts() {
  const [shown, setShown] = useState<readonly Shown[]>([])
  useEffect(() => {
    let number = 0
    return onFailureAlert((alert) => {
      // Tells apart two alerts with the same message: closing one must not take the other with it.
      number += 1
      const added = { ...alert, number }
      setShown((before) => [...before, added])
    })
  }, [])

  return shown.map(({ number, message, onOk }) => (
    <ErrorDialog
      key={number}
      message={message}
      onClose={() => {
        setShown((before) => before.filter((alert) => alert.number !== number))
        onOk?.()
      }}
    />
  ))
}
