/** Signing in on the identity provider's own pages, which the system's browser shows. */
export interface SignInService {
  /**
   * Opens the pages and waits for the user, for as long as she likes. Never rejects. When `signal`
   * is aborted, the pages close where the system can close them, and the answer is "cancelled".
   */
  signIn(request: SignInRequest, signal: AbortSignal): Promise<SignInAnswer>
  /**
   * Tells when the user finishes on pages for which no `signIn` waits any more: she had given up, or the
   * system had ended the app. Then `signIn` opens none, and goes on from there. Returns the function
   * that ends the listening.
   */
  onReturn(listener: () => void): () => void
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

/** By these the app knows the answer to its own visit. */
export interface Visit {
  state: string
  /** Told to nobody before the code is exchanged; the pages get the challenge that is made of it. */
  codeVerifier?: string
  codeChallenge?: string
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
  onReturn: SignInService['onReturn']
  /** An earlier visit whose pages may still be open, with the link by which they have led back. */
  earlierVisit(): Promise<(Visit & { link?: string }) | undefined>
  /** Once it has been answered. */
  forgetVisit(): Promise<void>
}
