import type { ApiFamily, Call } from './api/family'
import { unsealFields } from './fieldCipher'
import { type Exchange, json, type Reply, readRecord } from './http'
import type { Chain } from './model/chain'
import { Refusal } from './model/Refusal'
import { RiskControl } from './riskControl'
import { signatureFault } from './signature'
import type { Trouble, Troubles } from './trouble'

/** Where a request that passed a captcha is sent again. */
const checkedFolder = '/svc/to'

const loginOver = (family: ApiFamily) =>
  family.loginOver?.() ?? new Refusal('521904', '登录已过期，请重新登录')

function readParams({ method, query, body }: Exchange): Record<string, unknown> | undefined {
  const params = method === 'POST' ? readRecord(body) : Object.fromEntries(new URLSearchParams(query))
  try {
    if (params) unsealFields(params)
    return params
  } catch {}
}

/** A form is signed, and read, as the record of its texts. */
function formAsRecord(exchange: Exchange): Exchange {
  if (!exchange.headers['content-type']?.startsWith('application/x-www-form-urlencoded')) return exchange
  return { ...exchange, body: JSON.stringify(Object.fromEntries(new URLSearchParams(exchange.body))) }
}

/** The APIs: who calls, whether it may, and which family answers. */
export function apiSite(chain: Chain, troubles: Troubles, families: ApiFamily[]) {
  const risk = new RiskControl(chain)
  const places = families.flatMap((family) =>
    family.bases.map((base) => ({ family, folder: `/hosts/${base}` })),
  )

  /** Several families may share a host; the one that has the route answers. */
  function placeOf({ method, path }: Exchange) {
    const onHost = places
      .filter(({ folder }) => path.startsWith(`${folder}/`))
      .map(({ family, folder }) => {
        const signedPath = path.slice(folder.length)
        const checked = signedPath.startsWith(`${checkedFolder}/`)
        return {
          family,
          signedPath,
          route: `${method} ${signedPath.slice(checked ? checkedFolder.length : 0)}`,
        }
      })
    return onHost.find(({ family, route }) => Object.hasOwn(family.routes, route)) ?? onHost[0]
  }

  const callOf = (params: Record<string, unknown>, { headers }: Exchange, family: ApiFamily): Call => ({
    params,
    headers,
    get session() {
      const session = chain.sessions.find(params.token)
      if (!session) throw loginOver(family)
      return session
    },
  })

  function makeTrouble(trouble: Trouble, params: Record<string, unknown>, family: ApiFamily) {
    const { expired, error, risk: check } = trouble
    if (expired) {
      chain.sessions.end(params.token)
      throw loginOver(family)
    }
    if (error) throw new Refusal(error.code, error.message ?? '', error.data)
    if (!check) return
    if (family.demandCheck) family.demandCheck(check, params)
    else risk.demand(check, params)
    troubles.end(trouble)
  }

  return async (sent: Exchange, trouble?: Trouble): Promise<Reply | undefined> => {
    const exchange = formAsRecord(sent)
    const place = placeOf(exchange)
    if (!place) return
    const { family, signedPath, route } = place
    const fault = family.isUnsigned ? undefined : signatureFault(exchange, signedPath, chain.now())
    if (fault) return json(family.failure(new Refusal('401', fault)), 401)
    const params = readParams(exchange)
    if (!params) return json(family.failure(new Refusal('400', '请求内容无法识别')), 400)
    if (!Object.hasOwn(family.routes, route)) return
    try {
      if (trouble) makeTrouble(trouble, params, family)
      return json(await family.routes[route](callOf(params, exchange, family)))
    } catch (error) {
      if (error instanceof Refusal) return json(family.failure(error))
      throw error
    }
  }
}
