import type { EnterpriseReply } from '@/qv/enterprise/api/wire'
import type { Member } from '../../model/members'
import type { ApiFamily, Call } from '../family'

interface EnterpriseCall {
  params: Record<string, unknown>
  /** A call that asks for the member fails for a guest. */
  readonly member: Member
  /** Nobody for a guest. */
  readonly visitor: Member | undefined
}

/** A group of the enterprise service's calls, by path. A route answers with its `data`, or throws a `Refusal`. */
export function enterpriseFamily(answers: Record<string, (call: EnterpriseCall) => unknown>): ApiFamily {
  const asked = (call: Call): EnterpriseCall => ({
    params: call.params,
    get member() {
      return call.session.member
    },
    get visitor() {
      return call.params.token ? call.session.member : undefined
    },
  })
  return {
    bases: ['enterprise/enterprise.wap/rest/enterprise'],
    failure: ({ code, message, data }): EnterpriseReply => ({ code: Number(code), message, data }),
    routes: Object.fromEntries(
      Object.entries(answers).map(([path, answer]) => [
        `POST ${path}`,
        (call: Call): EnterpriseReply => ({ code: 0, message: 'ok', data: answer(asked(call)) }),
      ]),
    ),
  }
}
