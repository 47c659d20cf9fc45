import { createBrowser } from '../../server/testBrowser'
import { type Device, expoModule, type Play } from './played'

/** How the app hears that the user has left the pages, or that they lead back to it. */
type End = (returnLink?: string) => void

/** The system's browser. The app opens the sign-in page in it, where the journey answers. */
export class SignInBrowser {
  private visit?: { address: string; end: End }
  /** To the app that runs now, which need not be the one that has opened the page. */
  private emit: Device['emit'] = () => {}

  constructor(private readonly serverAddress: string) {}

  get isOpen(): boolean {
    return this.visit !== undefined
  }

  readonly play: Play = ({ emit, links, fault }) => {
    this.emit = emit
    const browser = expoModule('expo-web-browser', 'ExpoWebBrowser', {
      // iOS has a sheet for this, which answers with the link. The app ends if it shows no web address there.
      openAuthSessionAsync: (address: string, returnAddress: string) =>
        new Promise((resolve) => {
          if (!address.startsWith('http')) fault(`The sheet can't open "${address}".`)
          const [scheme] = returnAddress.split(':')
          const end: End = (url) => {
            if (!url) resolve({ type: 'cancel' })
            else if (url.startsWith(`${scheme}:`)) resolve({ type: 'success', url })
          }
          this.visit = { address, end }
        }),
      dismissAuthSession: async () => this.close(),
      // Android leaves the app, and brings it back by the link. It is silent about the user's return, and
      // shows pages that are still open in place of new ones.
      openBrowserAsync: async (address: string) => {
        if (!address.startsWith('http')) throw new Error('No matching browser activity found')
        const end: End = (url) => {
          if (url) {
            links.latest = url
            this.emit('url', { url })
          }
          this.emit('appStateDidChange', { app_state: 'active' })
        }
        this.visit = { address: this.visit?.address ?? address, end }
        emit('appStateDidChange', { app_state: 'background' })
        return { type: 'opened' }
      },
    })
    return [browser]
  }

  /** Follows the provider's pages until they lead back to the app. Resolves to the link that does. */
  async signIn(account: string): Promise<string> {
    const open = createBrowser(this.serverAddress)
    let address = this.visit?.address ?? ''
    while (/^(http|\/)/.test(address)) {
      let page = await open(address)
      if (page.status === 200)
        page = await open(address, { body: new URLSearchParams({ account }) })
      if (!page.headers.location) throw new Error(`The sign-in page says: ${page.text}`)
      address = page.headers.location
    }
    // A browser writes the scheme of an address in small letters.
    const link = address.replace(/^\w+/, (scheme) => scheme.toLowerCase())
    this.close(link)
    return link
  }

  private close(returnLink?: string): void {
    this.visit?.end(returnLink)
    this.visit = undefined
  }
}
