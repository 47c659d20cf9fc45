/** What React Native offers beyond its own type declarations. */
import 'react-native'

declare module 'react-native' {
  export const Networking: { clearCookies(done: (hadCookies: boolean) => void): void }
}

declare global {
  interface FormData {
    /** On phones a file is named by its address; the system reads it while it sends the form. */
    append(name: string, file: { uri: string; type: string; name?: string }): void
  }
}
