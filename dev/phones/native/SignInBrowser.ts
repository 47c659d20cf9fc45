import { createBrowser } from '../../server/testBrowser'
import { type Device, expoModule, type Play } from './played'

/** The system's browser. The app opens the sign-in page in it, where the journey answers. */
export class SignInBrowser {
  private visit?: { address: string; end: (returnLink?: string) => void }

  constructor(private readonly device: Device) {}

  get isOpen(): boolean {
    return this.visit !== undefined
  }

  readonly play: Play = ({ emit }) => [
    expoModule('expo-web-browser', 'ExpoWebBrowser', {
      // iOS has a sheet for this, which answers with the link.
      openAuthSessionAsync: (address: string) =>
        new Promise((resolve) => {
          const end = (url?: string) => resolve(url ? { type: 'success', url } : { type: 'cancel' })
          this.visit = { address, end }
        }),
      dismissAuthSession: async () => this.close(),
      // Android leaves the app, and brings it back by the link.
      openBrowserAsync: async (address: string) => {
        const end = (url?: string) => {
          if (url) emit('url', { url })
          emit('appStateDidChange', { app_state: 'active' })
        }
        this.visit = { address, end }
        emit('appStateDidChange', { app_state: 'background' })
        return { type: 'opened' }
      },
    }),
  ]

  /** Follows the provider's pages until they lead back to the app. */
  async signIn(account: string): Promise<void> {
    const open = createBrowser(this.device.network.serverAddress)
    let address = this.visit?.address ?? ''
    while (/^(http|\/)/.test(address)) {
      let page = await open(address)
      if (page.status === 200)
        page = await open(address, { body: new URLSearchParams({ account }) })
      if (!page.headers.location) throw new Error(`The sign-in page says: ${page.text}`)
      address = page.headers.location
    }
    this.close(address)
  }

  private close(returnLink?: string): void {
    this.visit?.end(returnLink)
    this.visit = undefined
  }
}
