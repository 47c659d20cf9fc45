import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { deviceInfo } from '#/platform/device'
import { mailApp } from '#/platform/mail'
import { isIos } from '#/platform/os'
import { Constants } from '#/shell/constants'
import { getPackageVersion } from '#/shell/utilities'

const noMailApp = 'No email apps available'

/** Begins a mail to the technical support, which names the app's version and the phone. */
export async function writeToSupport(): Promise<void> {
  const { os, osVersion, model } = deviceInfo()
  const lines = [`${t('help.lunova_family')} ${getPackageVersion()}`, `${os} ${osVersion}`, model]
  try {
    const outcome = await mailApp.compose({
      recipient: Constants.TECHNICAL_SUPPORT_EMAIL,
      subject: t('help.mail_subject'),
      body: lines.join('\n'),
    })
    if (outcome === 'opened') return
    if (isIos) systemAlert.show({ message: noMailApp })
    else console.log('An error occurred', noMailApp)
  } catch (error) {
    console.log('An error occurred', error)
  }
}
