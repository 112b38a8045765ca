import { env } from '@/common/base-core/env'
import { hostAddress } from '@/common/network/deployment'
import { ZrsApi } from '@/common/network/ZrsApi'

interface UserDisplay {
  avatar?: string
  name?: string
}

interface NameAndImg {
  headImg?: string
  nickName?: string
}

/** Makes a fetcher of the customer's name and picture. All its callers share one answer; a failure is not kept. */
export function getUserInfoApiFactory({
  baseUrl = hostAddress('login', { test: env.configs.envName !== 'prod' }),
  url = '/user/getNameAndImg',
  apiName = '/api',
  type = 'GET',
} = {}) {
  const client = new ZrsApi(baseUrl.replace(/\/$/, ''))
  let held: Promise<UserDisplay> | undefined

  async function ask(params: Record<string, unknown>): Promise<UserDisplay> {
    const reply = await client.exec<{ data?: NameAndImg }>({ apiName, url, params, type })
    const { headImg, nickName } = reply?.data ?? {}
    if (!headImg && !nickName) throw reply
    return { avatar: headImg, name: nickName }
  }

  return (params: Record<string, unknown>): Promise<UserDisplay> =>
    (held ??= ask(params).catch((error) => {
      held = undefined
      throw error
    }))
}
