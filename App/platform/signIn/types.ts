/** Signing in on the identity provider's own pages, which the system's browser shows. */
export interface SignInService {
  /**
   * Opens the pages and waits for the user, for as long as she likes. Never rejects. When `signal`
   * is aborted, the pages close where the system can close them, and the answer is "cancelled".
   */
  signIn(request: SignInRequest, signal: AbortSignal): Promise<SignInAnswer>
}

export interface SignInRequest {
  clientId: string
  /** Where the provider returns to on a phone; in a browser that is the app's own page. */
  phoneRedirectAddress: string
  scopes: readonly string[]
  /** "code" has to be among them. */
  responseTypes: readonly string[]
  /** What the provider wants to know beyond the standard. */
  extraParameters: Readonly<Record<string, string>>
  authorizationEndpoint: string
  tokenEndpoint: string
}

export type SignInAnswer =
  /** A token that the provider left out is empty. */
  | { kind: 'signedIn'; idToken: string; refreshToken: string }
  | { kind: 'cancelled' }
  /** `reason` is for the log and holds nothing secret. */
  | { kind: 'failed'; reason: string }
