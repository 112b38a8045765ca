/*
 * Reads the privacy record from storage, fetches a newer one when it is stale, and finds the page
 * that an opened path stands for. A fetch ends in `publish`, which keeps the outcome for later
 * callers and tells those who already wait through an event. The marks `latest` and `inFlight` are
 * shared by all callers in the module. Finding a page needs none of this; it works on the page map
 * and a mapping from the configuration.
 */
import { eventCenter } from '@/platform/events'
import { request } from '@/platform/request'
import { getStorageSync } from '@/platform/storage'
import { env } from './env'
import { privacyFileAddress } from './privacyFile'

declare module '@/platform/events' {
  interface AppEvents {
    miniProgramPrivacyEvent: [outcome: Outcome]
  }
}

const storageKey = 'miniProgramPrivacyJSONStorage'
/**
 * In milliseconds: two hours.
 */
const freshFor = 7_200_000

interface PrivacyRecord {
  expireTime?: number
  /** A newer one is on its way. */
  $_update?: true
  [field: string]: any
}

export interface PageMappingRule {
  pageName?: string
  aliasParams?: Record<string, string>
  customParams?: Record<string, any>
}

interface OpenedPage {
  path: string
  query?: Record<string, any>
}

type Outcome = { record: PrivacyRecord } | { failure: unknown }

const outcomeEvent = 'miniProgramPrivacyEvent'
let latest: Outcome | undefined
let inFlight = false

function publish(outcome: Outcome) {
  // Kept before it is announced, so that a listener who asks again already finds it.
  latest = outcome
  eventCenter.trigger(outcomeEvent, outcome)
}

const initialised = Promise.resolve()

/**
 * Storage that throws or holds something other than an object gives an empty record, which counts
 * as stale.
 */
function storedRecord(): PrivacyRecord {
  try {
    const record = getStorageSync(storageKey)
    return record && typeof record === 'object' ? record : {}
  } catch (error) {
    console.log('getPrivacyAgreeStorage', error)
    return {}
  }
}

export const privacy = {
  getPrivacyVersion: () => 1,
  initPrivacySetting: () => initialised,
  /** The host app has asked for consent before it starts a bundle. */
  needShowPrivacy: () => false,
  setPrivacyAgree: () => undefined,

  getPrivacyAgreeStorage(evenWhenStale?: boolean): PrivacyRecord {
    const record = storedRecord()
    // A record without an expiry time counts as expired at 0, and so as stale.
    if (evenWhenStale || (record.expireTime ?? 0) > Date.now()) return record
    privacy.getPrivacyAgreeJSON()
    // The mark goes on a copy, and the stale fields stay readable meanwhile.
    return { ...record, $_update: true }
  },

  async getPrivacyAgreeStorageAsync(evenWhenStale?: boolean): Promise<PrivacyRecord> {
    const record = privacy.getPrivacyAgreeStorage(evenWhenStale)
    if (!record.$_update) return record
    // An outcome that is already known is used at once. Otherwise the listener is in place before
    // the fetch can publish, because nothing is awaited between starting it and subscribing.
    const outcome =
      latest ?? (await new Promise<Outcome>((resolve) => eventCenter.once(outcomeEvent, resolve)))
    if ('failure' in outcome) throw outcome.failure
    return outcome.record
  },

  /** Fetches the privacy file; answers false while an earlier fetch is under way. */
  getPrivacyAgreeJSON(): false | undefined {
    if (inFlight) return false
    inFlight = true
    // A bad reply arrives as a `failure` through the first handler; the second one is for a
    // request that rejects.
    fetchPrivacyFile().then(publish, (failure) => publish({ failure }))
  },

  getOpenPageName({ path, query = {} }: OpenedPage, { pageMap }: { pageMap: Record<string, string> }) {
    // The map's path may have a leading slash that the opened one lacks: "pages/home" finds
    // "/pages/home".
    const inPageMap = Object.keys(pageMap).find((name) => [path, `/${path}`].includes(pageMap[name]))
    // Writes into the caller's own query object, which is also returned as `openPageParams`.
    if (inPageMap) query.pageName = inPageMap
    const mapping = env.configs.openPageNotFoundMapping
    const key = path.replace(/^\//, '')
    // The path comes from outside, and may be a word that every record knows.
    const rule = mapping && Object.hasOwn(mapping, key) ? mapping[key] : undefined
    const mapped = rule && applyRule(rule, query)
    const type = inPageMap
      ? 'inPageMap'
      : rule
        ? 'inNotFoundPageMap'
        : mapping
          ? 'outNotFoundPageMap'
          : 'undefined'
    const answer = {
      type,
      needJump: type === 'inPageMap' || type === 'undefined',
      openPath: path,
      openPageName: inPageMap ?? mapped ?? null,
      openPageParams: query,
    }
    console.log('getOpenPageName', answer)
    return answer
  },
}

/** Changes the query as the rule says; answers the page's name. */
function applyRule(rule: string | PageMappingRule, query: Record<string, any>): string | null {
  if (typeof rule === 'string') return (query.pageName = rule)
  const pageName = (query.pageName = rule.pageName ?? null)
  try {
    for (const [name, alias] of Object.entries(rule.aliasParams ?? {})) {
      // An empty or zero parameter is not renamed and stays under its old name.
      if (!query[name]) continue
      query[alias] = query[name]
      delete query[name]
    }
    // Comes after the renaming, so a fixed parameter wins over a renamed one of the same name.
    Object.assign(query, rule.customParams)
  } catch (error) {
    console.log('Object.keys(openPageNotFoundMapping).forEach', error)
  }
  return pageName
}

/** A reply ends the fetch; without one no further fetch is tried in this run. */
async function fetchPrivacyFile(): Promise<Outcome> {
  const reply = await request({
    url: privacyFileAddress(),
    header: { Accept: '*/*', 'Content-Type': 'application/json;charset=UTF-8' },
    timeout: 3000,
    dataType: 'text',
  })
  // Stands before the checks of the reply, so that a status of 500 or broken JSON leaves the way
  // free for another fetch.
  inFlight = false
  console.log('getPrivacyAgreeData', reply)
  if (reply.statusCode < 200 || reply.statusCode > 299) return { failure: reply }
  try {
    // The expiry time is put after the file's fields, so it replaces one that the file may bring.
    return { record: { ...JSON.parse(reply.data), expireTime: Date.now() + freshFor } }
  } catch {
    return { failure: reply }
  }
}
