import { type ApiFamily, type Call, Refusal } from './api/family'
import { unsealFields } from './fieldCipher'
import { type Exchange, json, type Reply, readRecord } from './http'
import type { Chain } from './model/chain'
import { RiskControl } from './riskControl'
import { signatureFault } from './signature'
import type { Trouble, Troubles } from './trouble'

/** Where a request that passed a captcha is sent again. */
const checkedFolder = '/svc/to'

const loginExpired = () => new Refusal('521904', '登录已过期，请重新登录')

function readParams({ method, query, body }: Exchange): Record<string, any> | undefined {
  const params = method === 'POST' ? readRecord(body) : Object.fromEntries(new URLSearchParams(query))
  try {
    if (params) unsealFields(params)
    return params
  } catch {}
}

/** The APIs: who calls, whether it may, and which family answers. */
export function apiSite(chain: Chain, troubles: Troubles, families: ApiFamily[]) {
  const risk = new RiskControl(chain)
  const places = families.flatMap((family) =>
    family.bases.map((base) => ({ family, folder: `/hosts/${base}` })),
  )

  const callOf = (params: Record<string, any>): Call => ({
    params,
    get session() {
      const session = chain.sessions.find(params.token)
      if (!session) throw loginExpired()
      return session
    },
  })

  function makeTrouble(trouble: Trouble, params: Record<string, any>) {
    const { expired, error, risk: check } = trouble
    if (expired) {
      chain.sessions.end(params.token)
      throw loginExpired()
    }
    if (error) throw new Refusal(error.code, error.message ?? '', error.data)
    if (!check) return
    risk.demand(check, params)
    troubles.end(trouble)
  }

  return async (exchange: Exchange, trouble?: Trouble): Promise<Reply | undefined> => {
    const place = places.find(({ folder }) => exchange.path.startsWith(`${folder}/`))
    if (!place) return
    const { family, folder } = place
    const signedPath = exchange.path.slice(folder.length)
    const fault = signatureFault(exchange, signedPath, chain.now())
    if (fault) return json(family.failure(new Refusal('401', fault)), 401)
    const params = readParams(exchange)
    if (!params) return json(family.failure(new Refusal('400', '请求内容无法识别')), 400)

    const path = signedPath.startsWith(`${checkedFolder}/`)
      ? signedPath.slice(checkedFolder.length)
      : signedPath
    const route = `${exchange.method} ${path}`
    if (!Object.hasOwn(family.routes, route)) return
    try {
      if (trouble) makeTrouble(trouble, params)
      return json(await family.routes[route](callOf(params)))
    } catch (error) {
      if (error instanceof Refusal) return json(family.failure(error))
      throw error
    }
  }
}
