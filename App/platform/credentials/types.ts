/** Small secrets, such as the token that renews the session. Nothing of it is ever readable in the clear. */
export interface CredentialStore {
  get(name: string): Promise<string | null>
  set(name: string, secret: string): Promise<void>
  remove(name: string): Promise<void>
}
