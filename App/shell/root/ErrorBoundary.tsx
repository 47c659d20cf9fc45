import { Component, type ReactNode } from 'react'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { unhandledErrors } from '#/platform/unhandledErrors'
import { report } from '#/shell/report'

const reportCrash = (error: unknown, name: string) => report(error, `ErrorBoundary - ${name}`)

/**
 * Takes down everything below it when an error leaves the app in a state that nobody knows, and
 * builds it anew when the user has closed the notice. The store lives on.
 */
export class ErrorBoundary extends Component<{ children: ReactNode }, { hasError: boolean }> {
  state = { hasError: false }

  static getDerivedStateFromError() {
    return { hasError: true }
  }

  componentDidMount() {
    unhandledErrors.onAppError((error, isFatal) => {
      reportCrash(new Error(String(error)), `exceptionHandler${isFatal ? ' - fatal' : ''}`)
      if (isFatal) this.setState({ hasError: true })
    })
    // The system has ended the app over it by the time it can be reported.
    unhandledErrors.onSystemError((text) => {
      reportCrash(new Error(text), 'nativeExceptionHandler - fatal')
    })
  }

  componentDidCatch(error: unknown) {
    reportCrash(error, 'componentDidCatch')
  }

  render() {
    if (!this.state.hasError) return this.props.children
    return <FatalErrorDialog onClose={() => this.setState({ hasError: false })} />
  }
}

function FatalErrorDialog({ onClose }: { onClose: () => void }) {
  return (
    <Dialog
      comesByItself
      title={t('error_boundary.title')}
      message={t('error_boundary.error_text')}
      positive={t('accessibility_labels.back_label')}
      positiveOnPress={onClose}
    />
  )
}
