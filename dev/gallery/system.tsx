/*
 * These entries try out what the platform draws itself, the alert and the share sheet, and what
 * happens when dialogs and a toast overlap. The system parts open only on a press, so each of
 * those states is just a button. `Stacked` keeps a single number for the depth of its dialogs,
 * from which both derive their visibility.
 */
import { useState } from 'react'

import { TextButton } from '#/components/button'
import { Dialog, DialogHost } from '#/components/dialog'
import { ServerNotRespondView } from '#/components/serverNotRespond'
import { ToastHost, ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { files, pathIn } from '#/platform/files'
import { shareSheet } from '#/platform/share'

import { type Group } from './types'

const showAlert = () =>
  systemAlert.show({
    title: t('generic.alert_title'),
    message: t('generic.error_message'),
    buttons: [{ text: t('generic.cancel'), style: 'cancel' }, { text: t('generic.retry') }],
  })

const shareText = () =>
  void shareSheet.text({ title: t('share_app.title'), message: 'Join my family: 482913' })

async function shareFiles() {
  // The sheet receives paths and not contents, so both files have to be written before it opens.
  // If a write fails, the function stops there and no sheet appears.
  const paths = ['feeds.csv', 'sleep.csv'].map((name) => pathIn('cache', 'Gallery', name))
  await Promise.all(paths.map((path) => files.write(path, 'day,count\n1,8\n')))
  await shareSheet.files({ title: t('share_app.title'), paths })
}

function Stacked() {
  // The depth: 0 shows no dialog, 1 the first, 2 both. The second can therefore never be open
  // without the first.
  const [open, setOpen] = useState(0)
  const [name, setName] = useState('')
  // Raises the depth to 2 and sends a toast in the same press, so that the first dialog, the
  // second view and the toast are up together. A press in the second view goes back to 1 and
  // uncovers the first dialog, with the typed name still there; dismissing the first sets 0.
  const interrupt = () => {
    setOpen(2)
    ToastMessage(t('generic.error_message'))
  }
  return (
    <DialogHost above={<ToastHost />}>
      <TextButton title="Open a dialog" onPress={() => setOpen(1)} />
      <Dialog
        visible={open > 0}
        title="New item"
        placeholder="Name"
        textInput={name}
        onChangeText={setName}
        positive="Open another"
        positiveOnPress={interrupt}
        cancelable
        onDismiss={() => setOpen(0)}
      />
      <ServerNotRespondView visible={open > 1} onPress={() => setOpen(1)} />
    </DialogHost>
  )
}

export const system: Group = {
  title: 'Alert, share sheet, stacked dialogs',
  states: [
    {
      name: 'System alert',
      render: () => <TextButton title="Show an alert" onPress={showAlert} />,
    },
    { name: 'Text', render: () => <TextButton title="Share a text" onPress={shareText} /> },
    {
      name: 'Files',
      render: () => <TextButton title="Share two files" onPress={() => void shareFiles()} />,
    },
    { name: 'Stacked dialogs', render: () => <Stacked /> },
  ],
}
