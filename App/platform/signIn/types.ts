/** Signing in on the identity provider's own pages, which the system's browser shows. */
export interface SignInService {
  /**
   * Opens the pages and waits for the user, for as long as she likes. Never rejects. When `signal`
   * is aborted, the pages close where the system can close them, and the answer is "cancelled".
   */
  signIn(request: SignInRequest, signal: AbortSignal): Promise<SignInAnswer>
  /**
   * Whether the user has finished on the pages after the system had ended the app, which they have
   * started now. Then `signIn` opens none, and goes on from there.
   */
  hasReturned(): Promise<boolean>
}

export interface SignInRequest {
  clientId: string
  /** Where the provider returns to on a phone; in a browser that is the app's own page. */
  phoneRedirectAddress: string
  scopes: readonly string[]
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

/** By these the app knows the answer to its own visit, and they are told to nobody else. */
export interface Visit {
  state: string
  codeVerifier: string
  /** In the token that the code is exchanged for. */
  nonce: string
}

/** The provider's pages in a browser. */
export interface Pages {
  returnAddress(onPhones: string): string
  /** Resolves to the link that leads back from the pages, or to nothing when the user has left them. */
  visit(
    address: string,
    returnAddress: string,
    visit: Visit,
    signal: AbortSignal,
  ): Promise<string | undefined>
  hasReturned: SignInService['hasReturned']
  /** The visit from which the user has returned in that way, once. */
  takeReturn(): Promise<(Visit & { link: string }) | undefined>
}
