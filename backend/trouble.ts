import { type Exchange, json, type Reply, readRecord } from './http'

/** Three checks, and two refusals that no check lifts. */
export type Risk = 'slide' | 'text' | 'sms' | 'session' | 'rejected'

/** What a developer or a test wants to go wrong. */
export interface Trouble {
  /** Milliseconds until the answer. */
  delay?: number
  /** The connection ends without an answer. */
  dropped?: boolean
  /** The server does what was asked, but its answer never arrives. */
  lost?: boolean
  /** The answer has this HTTP status and no body. */
  status?: number
  /** The answer is no JSON. */
  unreadable?: boolean
  /** The answer is a good reply that tells of this error. */
  error?: { code: string; message?: string; data?: unknown }
  /** The token that comes along has just expired. */
  expired?: boolean
  /** The risk control stops the request; the trouble ends when its check is passed, whatever `times` says. */
  risk?: Risk
  /** How many requests it meets; without it, all until it is taken back. */
  times?: number
  /** How many requests it lets pass before that. */
  after?: number
}

interface Asked {
  path: string
  trouble: Trouble
  left: number
  passing: number
}

/** Whether the path ends so; "*" stands for anything. */
function endsSo(path: string, ending: string): boolean {
  const [last, ...before] = ending.split('*').reverse()
  if (!path.endsWith(last)) return false
  let left = path.slice(0, path.length - last.length)
  return before.every((piece) => {
    const at = left.lastIndexOf(piece)
    left = left.slice(0, Math.max(at, 0))
    return at >= 0
  })
}

export class Troubles {
  private asked: Asked[] = []

  /** Asks for trouble on the paths that end so; the answer takes it back. */
  ask(path: string, trouble: Trouble): () => void {
    const asked = {
      path,
      trouble,
      left: trouble.times ?? Number.POSITIVE_INFINITY,
      passing: trouble.after ?? 0,
    }
    this.asked.push(asked)
    return () => this.end(trouble)
  }

  /** The trouble that this request meets. */
  meet(path: string): Trouble | undefined {
    const met = this.asked.find((asked) => endsSo(path, asked.path))
    if (met && met.passing-- > 0) return
    if (met && !met.trouble.risk && --met.left <= 0) this.end(met.trouble)
    return met?.trouble
  }

  /** Whether it still waits for a request. */
  isAhead(trouble: Trouble): boolean {
    return this.asked.some((asked) => asked.trouble === trouble)
  }

  end(trouble: Trouble) {
    this.asked = this.asked.filter((asked) => asked.trouble !== trouble)
  }

  /** Takes back what was asked for this path, or everything. */
  clear(path?: string) {
    this.asked = path === undefined ? [] : this.asked.filter((asked) => asked.path !== path)
  }

  /** The same over HTTP: POST {path, …} asks, DELETE takes back. */
  site = ({ method, body }: Exchange): Reply | undefined => {
    const { path, ...trouble } = readRecord(body) ?? {}
    if (method === 'DELETE') {
      this.clear(typeof path === 'string' ? path : undefined)
      return json({})
    }
    if (method !== 'POST') return
    if (typeof path !== 'string')
      return json({ message: 'name the path: {"path": "/user/token", "status": 502}' }, 400)
    this.ask(path, trouble)
    return json({})
  }
}
