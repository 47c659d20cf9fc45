import { useRef, useState } from 'react'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'

interface Props {
  /** Resolves to whether the item is stored. */
  onAdd: (title: string) => Promise<boolean>
  onClose: () => void
}

/** Takes an item of the user's own. It stays open, with her text, until that is stored. */
export function AddItemDialog({ onAdd, onClose }: Props) {
  const [text, setText] = useState('')
  const isTaken = useRef(false)

  async function add() {
    if (isTaken.current || !text.trim()) return
    isTaken.current = true
    if (await onAdd(text)) onClose()
    else isTaken.current = false
  }

  return (
    <Dialog
      title={t('checklist.add_item_list')}
      placeholder={t('checklist.add_item')}
      textInput={text}
      onChangeText={setText}
      positive={t('checklist.add_item').toUpperCase()}
      positiveOnPress={() => void add()}
      cancelable
      onDismiss={onClose}
    />
  )
}
