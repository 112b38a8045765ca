import type { SignedInUser } from '@/common/auth/users'

interface Login {
  getUser(): Promise<SignedInUser | null | undefined>
  getUnionId(): Promise<unknown> | undefined
}

export type FindLogin = () => Login | Promise<Login>

let findLogin: FindLogin | undefined

/** The login sends requests itself, so it is handed to the request layer instead of being imported there. */
export function setLogin(find: FindLogin) {
  findLogin = find
}

/** Whom the requests are sent for. */
export const customer = {
  getUser: async () => (await findLogin?.())?.getUser(),
  getUnionId: async () => (await findLogin?.())?.getUnionId(),
}
