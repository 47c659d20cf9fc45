/**
 * The identity provider: real OpenID Connect with a page of its own, where one picks an account
 * in place of typing a password. What it remembers ends with the process; the server's own refresh
 * tokens don't.
 */
import { generateKeyPairSync, sign, verify } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { text } from 'node:stream/consumers'

import type { Adapter, AdapterPayload, Provider } from 'oidc-provider'

import { now } from '#/platform/clock'

import { newAccount } from './accounts'
import { clientId, policyQuery, redirectScheme } from './config'
import { newSecret } from './secrets'
import { errorPage, signInPage } from './signInPage'
import type { Store } from './store'

/** A page of this machine, for the app in a browser, or the app on a phone. */
const redirectAddresses = /^(http:\/\/(localhost|127\.0\.0\.1)(:\d+)?\/|talvessa:\/\/oauth\/?$)/i

/** The provider makes one of these for each kind of thing it remembers. */
function memoryAdapter(): Adapter {
  const payloads = new Map<string, AdapterPayload>()
  return {
    upsert: async (id, payload) => void payloads.set(id, payload),
    find: async (id) => payloads.get(id),
    findByUid: async (uid) => [...payloads.values()].find((payload) => payload.uid === uid),
    findByUserCode: async () => undefined,
    consume: async (id) => {
      const payload = payloads.get(id)
      if (payload) payload.consumed = Math.floor(now() / 1000)
    },
    destroy: async (id) => void payloads.delete(id),
    revokeByGrantId: async (grantId) => {
      for (const [id, payload] of payloads) if (payload.grantId === grantId) payloads.delete(id)
    },
  }
}

/** The library warns at every start that it would like a newer Node than the app needs. */
async function importQuietly() {
  const { warn } = console
  console.warn = () => {}
  try {
    return await import('oidc-provider')
  } finally {
    console.warn = warn
  }
}

export function createIdentity(store: Store, issuer: string) {
  const { privateKey, publicKey } = generateKeyPairSync('ec', { namedCurve: 'P-256' })
  const dsaEncoding = 'ieee-p1363'
  let starting: Promise<Provider> | undefined

  async function start() {
    const { interactionPolicy, Provider } = await importQuietly()
    // Nobody is asked whether the app may know what it just asked for.
    const policy = interactionPolicy.base()
    policy.remove('consent')
    const provider: Provider = new Provider(issuer, {
      adapter: () => memoryAdapter(),
      clients: [
        {
          client_id: clientId,
          application_type: 'native',
          token_endpoint_auth_method: 'none',
          redirect_uris: [`${redirectScheme}://oauth`],
          // A token in the link that returns could be read by another app with the same scheme.
          response_types: ['code'],
          grant_types: ['authorization_code', 'refresh_token'],
          id_token_signed_response_alg: 'ES256',
        },
      ],
      // The app names its client id among the scopes.
      scopes: ['openid', 'offline_access', clientId],
      jwks: { keys: [{ ...privateKey.export({ format: 'jwk' }), use: 'sig', alg: 'ES256' }] },
      cookies: { keys: [newSecret()] },
      features: { devInteractions: { enabled: false } },
      interactions: { policy, url: (_, { uid }) => `/oidc/interaction/${uid}` },
      ttl: {
        Interaction: 3600,
        Session: 3600,
        Grant: 3600,
        AccessToken: 3600,
        RefreshToken: 3600,
        IdToken: 3600,
      },
      findAccount: (_, id) =>
        store.has('accounts', id) ? { accountId: id, claims: () => ({ sub: id }) } : undefined,
      // The app asks for a fresh login each time, for which the provider would leave the token out.
      issueRefreshToken: async () => true,
      // The app's page comes from this server itself, which the provider doesn't know.
      clientBasedCORS: () => true,
      loadExistingGrant: async ({ oidc }) => {
        const grant = new provider.Grant({ clientId, accountId: oidc.session?.accountId })
        grant.addOIDCScope(`openid offline_access ${clientId}`)
        await grant.save()
        return grant
      },
      renderError: (ctx, { error, error_description: description }) => {
        ctx.type = 'html'
        ctx.body = errorPage(description ?? error)
      },
    })
    provider.Client.prototype.redirectUriAllowed = (address) => redirectAddresses.test(address)
    return provider
  }

  async function finishInteraction(
    provider: Provider,
    request: IncomingMessage,
    response: ServerResponse,
  ) {
    await provider.interactionDetails(request, response)
    if (request.method !== 'POST') {
      response.setHeader('Content-Type', 'text/html; charset=utf-8')
      response.end(signInPage(store))
      return
    }
    const form = new URLSearchParams(await text(request))
    const chosen = form.get('account')
    const accountId = chosen === 'new' ? newAccount(store).id : chosen
    await provider.interactionFinished(
      request,
      response,
      accountId
        ? { login: { accountId } }
        : { error: 'access_denied', error_description: 'The sign-in was cancelled.' },
    )
  }

  return {
    /** `request.url` is the address below the provider's own. */
    async handle(request: IncomingMessage, response: ServerResponse) {
      starting ??= start()
      const provider = await starting
      const { pathname, searchParams } = new URL(request.url ?? '', issuer)
      if (pathname.startsWith('/interaction/')) {
        await finishInteraction(provider, request, response)
      } else if (
        ['/auth', '/token'].includes(pathname) &&
        searchParams.getAll('p').join() !== new URLSearchParams(policyQuery).get('p')
      ) {
        response.statusCode = 404
        response.end('There is no such policy.')
      } else {
        await provider.callback()(request, response)
      }
    },

    /** The id token of somebody who has been through the provider's pages. */
    idTokenOf(accountId: string): string {
      const claims = { aud: clientId, sub: accountId, exp: Math.floor(now() / 1000) + 3600 }
      const [header, payload] = [{ alg: 'ES256' }, claims].map((part) =>
        Buffer.from(JSON.stringify(part)).toString('base64url'),
      )
      const signed = `${header}.${payload}`
      const signature = sign('sha256', Buffer.from(signed), { key: privateKey, dsaEncoding })
      return `${signed}.${signature.toString('base64url')}`
    },

    /** The account that an id token of this provider speaks for. */
    accountOf(idToken: string): string | undefined {
      const [header, payload = '', signature = ''] = idToken.split('.')
      const isOurs = verify(
        'sha256',
        Buffer.from(`${header}.${payload}`),
        { key: publicKey, dsaEncoding },
        Buffer.from(signature, 'base64url'),
      )
      if (!isOurs) return undefined
      const claims = JSON.parse(Buffer.from(payload, 'base64url').toString())
      return claims.aud === clientId && claims.exp * 1000 > now() ? claims.sub : undefined
    },
  }
}

export type Identity = ReturnType<typeof createIdentity>
