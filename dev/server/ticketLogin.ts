/** The older way to sign in, with a password: a service that hands out tickets for the server. */
import { done } from './replies'
import { Content, type OpenRoutes, Refusal } from './router'
import { digest, hashPassword, isPassword, newSecret } from './secrets'
import { newRefreshToken, openSession } from './sessions'
import type { Store } from './store'

/** The reply as the service wraps it for the page that asked. */
function wrapped(query: URLSearchParams, reply: object) {
  const callback = query.get('callback') ?? ''
  // The name becomes part of a script, so only letters, digits and underscores pass. A missing
  // callback counts as empty and is refused too.
  if (!/^\w+$/.test(callback)) throw new Refusal(400, 'This callback has no proper name.')
  // The page gets the JSON as a string and parses it itself: with the callback "cb" a reply reads
  // cb('{"ST":"..."}'). Messages must therefore contain no apostrophe, which would end the string.
  return new Content('application/javascript', `${callback}('${JSON.stringify(reply)}')`)
}

function accountWith(store: Store, email: string | null, password: string | null) {
  const account = store.all('accounts').find((known) => known.email === email)
  // An unknown address and a wrong password both give undefined, so the login answers them alike.
  return isPassword(password ?? '', account?.password) ? account : undefined
}

export const ticketRoutes: OpenRoutes = {
  'GET cas/v1/login': ({ store, query }) => {
    const account = accountWith(store, query.get('username'), query.get('password'))
    if (!account) return wrapped(query, { status: { message: 'Login failed.' } })
    const ticket = newSecret()
    // The store keeps the digest; the ticket itself exists only in the reply.
    store.put('tickets', { id: digest(ticket), accountId: account.id })
    return wrapped(query, { ST: ticket })
  },

  'GET cas/v1/forgottenpassword': ({ store, query }) => {
    const passwordForgotten = store
      .all('accounts')
      .some(({ email }) => email === query.get('email'))
    const message = passwordForgotten ? 'Please look at your e-mail.' : 'Unknown e-mail address.'
    return wrapped(query, { status: { passwordForgotten, message } })
  },

  'GET cas/v1/reset': ({ store, query }) => {
    const account = accountWith(store, query.get('email'), query.get('oldpwd'))
    const password = query.get('newpwd')
    // An empty new password changes nothing and is reported as not reset. Otherwise the record is
    // replaced as a whole, hence the copy of its other members.
    if (account && password) {
      store.put('accounts', { ...account, password: hashPassword(password) })
    }
    return wrapped(query, { status: { resetedPassword: Boolean(account && password) } })
  },

  /** A ticket opens one session. */
  'GET ticket': ({ store, query, response }) => {
    const ticket = store.get('tickets', digest(query.get('ticket') ?? ''))
    // A session can be opened only from a stored refresh token, so one is made for it first.
    // Sign-out later finds it through the session and removes both.
    const session = ticket && openSession(store, newRefreshToken(store, ticket.accountId))
    if (!session) throw new Refusal(401, 'This ticket is not valid.')
    // Removed only after a session was opened. Nothing here waits, so no other request can use the
    // same ticket in between.
    store.remove('tickets', ticket.id)
    response.setHeader('Set-Cookie', `${session.cookie}; Path=/; HttpOnly; SameSite=Lax`)
    return done
  },
}
