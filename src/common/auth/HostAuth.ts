import { env } from '@/common/base-core/env'
import { userAuthService, userService } from '@/common/base-core/hostServices'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { traits } from '@/common/base-core/traits'
import { sleep } from '@/common/base-core/utilities/async'
import type { HalfScreenAnswer } from '@/platform/host/contract'
import {
  asOptions,
  type LoginArgument,
  type LoginOptions,
  mainBrand,
  type SignedInUser,
  type User,
  type UsersByBrand,
  wrapPromise,
} from './users'

/** The page that asks for the login finishes its own movement before another one covers it. */
export const pageAtRest = () => sleep(310)

/** The host's full-screen login. Whatever it answers is announced. */
export async function hostLogin(): Promise<SignedInUser | null> {
  const answer = await userAuthService?.login()
  const user = typeof answer === 'string' && answer ? JSON.parse(answer) : answer || null
  eventTrigger('_onLoginSuccess', user)
  return user
}

async function fullScreenLogin() {
  await pageAtRest()
  return hostLogin()
}

/** 0 signed in, 1 skipped; anything else, and no answer, is no login. */
export const codeOf = (answer?: HalfScreenAnswer | null) => Number.parseInt(String(answer?.code), 10)

/** The host's half-screen login; nothing when this host has none. */
export async function halfScreenLogin({ brand = '', showSkipButton }: LoginOptions) {
  return userAuthService?.immediateLogin?.({ showSkipButton: showSkipButton !== false, bundleId: brand })
}

/** The login of one brand, through the user that the host keeps. */
export class HostAuth {
  private static instance?: HostAuth
  /** The bundle's one login. */
  static getInstance(): HostAuth {
    HostAuth.instance ??= new this()
    return HostAuth.instance
  }

  async getUser(): Promise<User | null> {
    console.log('getUser rn: ', env.envType)
    return (await userService?.getUser()) ?? null
  }

  async logout(): Promise<unknown> {
    eventTrigger('_onLoginout')
    return userService?.logout()
  }

  async login(options?: LoginArgument): Promise<SignedInUser | null> {
    return traits.sharesRunningLogin ? ((await this.sharedLogin(options)) ?? null) : fullScreenLogin()
  }

  /** For a tap on a login control. */
  loginByHand(): Promise<SignedInUser | null> {
    return this.login()
  }

  private readonly sharedLogin = wrapPromise(
    async (options?: LoginArgument): Promise<SignedInUser | null> => {
      const asked = asOptions(options)
      if (asked.pageType !== 'popup') return fullScreenLogin()
      const answer = await halfScreenLogin(asked)
      const code = codeOf(answer)
      if (code === 0) return answer?.data ?? null
      if (code === 1) asked.onSkip?.()
      return code === 1 || code === -1 ? null : fullScreenLogin()
    },
  )

  /** The host keeps one user, that of the main brand, whom only its own login changes. */
  async getUserByBrands(brands?: string[]): Promise<UsersByBrand | null> {
    const brand = mainBrand()
    if (brands?.length && !brands.includes(brand)) return null
    const user = await this.getUser()
    return user && { [brand]: user }
  }
  async getIsNewLoginEnabled(): Promise<boolean> {
    return false
  }
  async setUser(_user?: User | null): Promise<unknown> {
    return false
  }
  async removeUserBySubBrand(_options: { brand: string }): Promise<unknown> {
    return false
  }

  /** Parts the account from the mini-program that it is linked to. */
  async unbind3rd(): Promise<unknown> {
    const [{ unbind3rd }, user] = await Promise.all([import('./unbind3rd'), this.getUser()])
    return unbind3rd(user?.token)
  }

  /** The app itself has no identity on a chat platform, and no login without a page. */
  getUnionId(): undefined | Promise<unknown> {
    return undefined
  }
  getWXUser(): null {
    return null
  }
  directLogin(): false | undefined {
    return undefined
  }
}
