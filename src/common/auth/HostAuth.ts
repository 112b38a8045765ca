import { env } from '@/common/base-core/env'
import { userAuthService, userService } from '@/common/base-core/hostServices'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import { traits } from '@/common/base-core/traits'
import { type LoginOptions, type SignedInUser, type User, wrapPromise } from './users'

/** The page that asks for the login finishes its own movement first. */
const beforeFullScreen = 310

function fromJson(user: User | string | null | undefined): User | null {
  return typeof user === 'string' ? JSON.parse(user) : (user ?? null)
}

/** The host's full-screen login. Whatever it answers is announced. */
export async function fullScreenLogin(): Promise<SignedInUser | null> {
  await new Promise((resolve) => setTimeout(resolve, beforeFullScreen))
  const user = fromJson(await userAuthService?.login())
  eventTrigger('_onLoginSuccess', user)
  return user
}

/** The host's half-screen login; undefined when this host has none, or it came to nothing. */
export async function halfScreenLogin({ brand = '', showSkipButton }: LoginOptions) {
  const answer = await userAuthService?.immediateLogin?.({
    showSkipButton: showSkipButton !== false,
    bundleId: brand,
  })
  return answer && { code: Number(answer.code), data: answer.data as User | undefined }
}

/** The login of one brand, through the user that the host keeps. */
export class HostAuth {
  async getUser(): Promise<User | null> {
    console.log('getUser rn: ', env.envType)
    return (await userService?.getUser()) ?? null
  }

  async logout(): Promise<unknown> {
    eventTrigger('_onLoginout')
    return userService?.logout()
  }

  login(options?: LoginOptions | unknown): Promise<SignedInUser | null> {
    return traits.sharesRunningLogin ? this.sharedLogin(options) : fullScreenLogin()
  }

  private readonly sharedLogin = wrapPromise(async (options?: unknown): Promise<SignedInUser | null> => {
    const asked = (options ?? {}) as LoginOptions
    const answer = asked.pageType === 'popup' ? await halfScreenLogin(asked) : undefined
    if (answer?.code === 0) return answer.data ?? null
    if (answer?.code === 1) asked.onSkip?.()
    return answer?.code === 1 || answer?.code === -1 ? null : fullScreenLogin()
  }) as (options?: unknown) => Promise<SignedInUser | null>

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
