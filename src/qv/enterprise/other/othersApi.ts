/*
 * Gathers the requests of the pages around the enterprise home. Each goes through ask, which sets
 * the options for enterpriseApi, and the loading ones then pass through read, which turns a reply
 * into bare data or an error.
 */
import { type EnterpriseApi, enterpriseApi } from '@/qv/enterprise/api/EnterpriseApi'
import type { EnterpriseReply } from '@/qv/enterprise/api/wire'
import type { EnterpriseMatches, EnterpriseQuery, RegisterRequest, Registration, Restaurant } from './wire'

type Params = NonNullable<Parameters<EnterpriseApi['exec']>[0]['params']>

/** The pages tell of a failure themselves. */
const ask = <Data>(url: string, params: object = {}, isBusyShown = false) =>
  enterpriseApi.exec<Data>(
    { url, params: params as Params },
    undefined,
    isBusyShown ? undefined : false,
    true,
  )

/**
 * Code 0 without data is thrown as well, so callers never get null; an empty list is truthy and
 * passes. The error takes message first, then msg, then a text with the code.
 */
async function read<Data>(reply: Promise<EnterpriseReply<Data>>): Promise<Data> {
  const { code, data, message, msg } = await reply
  if (code !== 0 || !data) throw new Error(message || msg || `The enterprise service answers ${code}.`)
  return data
}

export const searchEnterprises = (query: EnterpriseQuery) =>
  read(ask<EnterpriseMatches>('/search', query)).then(({ enterprises }) => enterprises)

export const loadRegistration = () => read(ask<Registration>('/register/status'))

/**
 * Hands back the whole reply rather than its data, so the caller has to look at the code itself.
 */
export const submitRegistration = (request: RegisterRequest) =>
  ask<Registration>('/register/submit', request, true)

/** Those that deliver to a place, the best one first. */
export const loadRestaurants = (place: { mylng: number | string; mylat: number | string }) =>
  read(ask<Restaurant[]>('/store/serving', place))
