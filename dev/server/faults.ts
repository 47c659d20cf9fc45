/** Faults on demand: tests tell the server to be slow, to refuse, or to be gone. */
import { shape } from './shapes'

export interface Fault {
  /** Only requests in whose method, address or body this text occurs: "POST /api/rest/tracking". */
  matching?: string
  /** For so many requests; without it until the faults are cleared. */
  times?: number
  /** Milliseconds to wait before anything else happens. */
  delay?: number
  /**
   * What comes in place of the answer. "refuse": an error with a label. "expire": the session has
   * ended, and can be renewed. "lose": the request is carried out, its reply never arrives.
   * "vanish": the connection breaks at once. A status: that one, with a JSON body or with a page.
   */
  reply?: 'refuse' | 'expire' | 'lose' | 'vanish' | { status: number; body?: object | string }
}

export const isFault = shape<Fault>({})

export class Faults {
  private list: Fault[] = []

  add(fault: Fault) {
    this.list.push({ ...fault })
  }

  clear() {
    this.list = []
  }

  /** The oldest fault that is meant for this request; it counts as used. */
  take(request: string): Fault | undefined {
    const fault = this.list.find(({ matching = '' }) => request.includes(matching))
    if (fault?.times !== undefined && --fault.times <= 0) {
      this.list = this.list.filter((other) => other !== fault)
    }
    return fault
  }
}
