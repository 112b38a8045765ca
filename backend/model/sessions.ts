import { randomBytes } from 'node:crypto'
import type { Member } from './members'

const life = 30 * 24 * 3_600_000

export interface Session {
  token: string
  member: Member
  expiresAt: number
}

/** Who is signed in, by token. */
export class Sessions {
  private readonly open = new Map<unknown, Session>()

  /** @param greet Sees to what has become due since the member last asked for something. */
  constructor(
    private readonly now: () => number,
    private readonly greet: (member: Member) => void = () => {},
  ) {}

  start(member: Member): Session {
    const session = { token: randomBytes(16).toString('hex'), member, expiresAt: this.now() + life }
    this.open.set(session.token, session)
    return session
  }

  /** The session of a token that came from outside; nothing when it is not one of ours, or has expired. */
  find(token: unknown): Session | undefined {
    const session = this.open.get(token)
    if (!session || session.expiresAt <= this.now()) return
    this.greet(session.member)
    return session
  }

  end(token: unknown) {
    this.open.delete(token)
  }

  /** Signs the member out everywhere. */
  endAll(member: Member) {
    for (const [token, session] of this.open) if (session.member === member) this.open.delete(token)
  }
}
