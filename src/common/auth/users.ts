import { env } from '@/common/base-core/env'
import { unitedUserService } from '@/common/base-core/hostServices'
import { eventTrigger } from '@/common/base-core/lifecycleHub'
import type { HostUser } from '@/platform/host/contract'

declare module '@/platform/events' {
  interface AppEvents {
    _onLoginSuccess: [user?: HostUser]
    _onLoginout: []
  }
}

export type User = HostUser
export type UsersByBrand = Record<string, User | null | undefined>

/** What a login answers: the main brand's user, with the other brands' users beside it. */
export type SignedInUser = User & { brandList?: string[] }

/** The storage key of the cached user record. */
export const KEY_USER = 'KEY_USER'

/** The brand's name in the configuration, as the user service knows it. */
export const BSNAME_TO_CODE: Record<string, string> = { qv: 'QV', zdk: 'ZDK' }
export const ALL_BRANDS = Object.values(BSNAME_TO_CODE)

export const mainBrand = (): string => BSNAME_TO_CODE[env.configs.businessName] ?? ''

export interface LoginOptions {
  /** "popup" asks for the half-screen login. */
  pageType?: string
  brand?: string
  brands?: string[]
  showSkipButton?: boolean
  onSkip?: () => void
  [field: string]: unknown
}

/** What callers hand to a login; anything but a record asks for the full-screen one. */
export type LoginArgument = LoginOptions | string | boolean

export const asOptions = (argument?: LoginArgument): LoginOptions =>
  typeof argument === 'object' && argument ? argument : {}

export function afterLoginSuccess(user?: User | null) {
  if (user) eventTrigger('_onLoginSuccess', user)
}

export function convertObjToUrlParams(record: Record<string, unknown>): string {
  return Object.entries(record)
    .map(([key, value]) => `${key}=${Array.isArray(value) ? value.join(',') : value}`)
    .join('&')
}

/** Which mini-program logs a customer in, on the platforms where one does. */
export function getAppInfo() {
  const { appId, path, caller } = env.configs.wxLoginConfig || {}
  return { appId, path, caller, envVersion: env.configs.wxLoginEnvVersion }
}

export const getLoginConfigFromEnv = (key: string): unknown => env.configs.login?.[key]

export async function getUserInfoViaAuthCode(code: string, kbiz?: string): Promise<User | undefined> {
  const answer = await unitedUserService?.wxLoginByCode({ code, mainBrand: mainBrand(), kbiz })
  return answer?.mainBrandData?.su?.userCode ? answer.mainBrandData : undefined
}

export const isTempUser = (user?: User | null): boolean | undefined => user?.muid?.startsWith('T')

export function uniformLoginOptions(options: LoginOptions | string = {}): LoginOptions {
  return typeof options === 'string' ? { isRedirectTo: options } : options
}

/** Hands everybody who asks while the task runs the same promise. */
export function wrapPromise<Args extends unknown[], Result>(
  task: (...args: Args) => Promise<Result> | undefined,
) {
  let running: Promise<Result> | undefined
  return (...args: Args): Promise<Result> | undefined => {
    if (running) return running
    const started = task(...args)
    if (!(started instanceof Promise)) return undefined
    const over = () => {
      running = undefined
    }
    started.then(over, over)
    return (running = started)
  }
}
