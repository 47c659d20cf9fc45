/** What tests in another process tell the server, below "/dev/". Only this machine reaches it. */
import { isFault } from './faults'
import { done } from './replies'
import { type OpenRoutes, Refusal } from './router'
import { expireSessions, newRefreshToken, openSession, withdrawTokens } from './sessions'
import { parse } from './shapes'
import { isTemperName } from './temper'

export const controlRoutes: OpenRoutes = {
  'POST faults': ({ faults, body }) => {
    faults.add(parse(body, isFault))
    return done
  },
  'DELETE faults': ({ faults }) => {
    faults.clear()
    return done
  },

  'PUT temper/{name}': ({ temper }, name) => {
    if (!isTemperName(name)) throw new Refusal(404, 'There is no such temper.')
    temper.name = name
    return done
  },

  /** Sessions that the app can renew. */
  'DELETE sessions': ({ store }) => {
    expireSessions(store)
    return done
  },
  /** Sessions that it can't renew. */
  'DELETE tokens': ({ store }) => {
    withdrawTokens(store)
    return done
  },
  /** A session without the sign-in page. */
  'POST sessions/{accountId}': ({ store, response }, accountId) => {
    const refreshToken = newRefreshToken(store, accountId)
    const session = openSession(store, refreshToken)
    if (!session) throw new Refusal(404, 'There is no such account.')
    response.setHeader('Set-Cookie', session.cookie)
    return { refresh_token: refreshToken }
  },

  'GET records/{table}': ({ store }, table) => {
    if (!store.isTable(table)) throw new Refusal(404, 'There is no such table.')
    return store.all(table)
  },
}
