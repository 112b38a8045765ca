import { getStorageData, setStorageData } from '@/common/base-core/i18n/storageData'
import { fetchJSON } from '@/common/network/fetchJSON'
import { checkOpen } from './checkOpen'
import { type Counter, compareTime, type Rule, ruleOf, showingsLeft, withOneMore } from './frequency'
import { getUrl, type RuleFile } from './ruleFiles'
import type { GroupRule, PositionRule } from './wire'

/** By position: when the customer closed its reminder. */
type ClosedTimes = Record<string, number | undefined>

const CLOSED = '_Interconnection_today'
const DAY = 0

type File<Entry> = Record<string, Entry | undefined>

/** Reads a file once for everybody; one that could not be read is asked for again by the next who needs it. */
function ruleFile<Entry>(name: RuleFile) {
  let loading: Promise<File<Entry>> | undefined
  return () => {
    if (!getUrl(name)) return {}
    loading ??= fetchJSON<File<Entry> | null>(getUrl(name), undefined, 5000, false).then(
      (file) => file ?? {},
      (error) => {
        loading = undefined
        console.warn('FrequencyManager', name, error)
        return {}
      },
    )
    return loading
  }
}

const positionFile = ruleFile<PositionRule>('position')
const groupFile = ruleFile<GroupRule>('group')

/** A record of the host's storage, which all bundles share; one that cannot be read is empty. */
async function read<Stored extends object>(key: string): Promise<Stored> {
  const stored = await getStorageData(key, true).catch((error) => console.warn('FrequencyManager', error))
  return stored?.data && typeof stored.data === 'object' ? stored.data : ({} as Stored)
}

let writing: Promise<unknown> = Promise.resolve()

/** One after the other, so that no change is lost to another one. */
function change<Stored extends object>(key: string, next: (stored: Stored) => Stored): Promise<void> {
  const done = writing
    .then(async () => setStorageData(key, next(await read<Stored>(key)), true))
    .catch((error) => console.warn('FrequencyManager', error))
  writing = done
  return done
}

/** What is being written counts already. */
const latest = <Stored extends object>(key: string): Promise<Stored> => writing.then(() => read<Stored>(key))

/**
 * Decides how often the customer is asked, at one position of the app or a group of them, to switch the
 * app's notifications on. A position that the rules do not know is never allowed a reminder.
 */
export const FrequencyManager = {
  async getRuleItemByKey(key: string): Promise<Rule | undefined> {
    return ruleOf(key, ...(await Promise.all([positionFile(), groupFile()])))
  },

  /** How many reminders are left, unless one was closed today or the notifications are on. */
  async getAvailableFrequency(key: string): Promise<number> {
    if (await FrequencyManager.checkToday(key)) return 0
    const left = await FrequencyManager.getRealAvailableFrequency(key)
    return left > 0 && (await checkOpen()).isOpen ? 0 : left
  },

  async getRealAvailableFrequency(key: string): Promise<number> {
    const rule = await FrequencyManager.getRuleItemByKey(key)
    return rule ? showingsLeft(rule, await latest<Counter>(rule.cacheKey)) : 0
  },

  /** Counts one reminder. */
  async setFrequencyCache(key: string): Promise<void> {
    const rule = await FrequencyManager.getRuleItemByKey(key)
    if (rule) await change<Counter>(rule.cacheKey, (counter) => withOneMore(rule, counter))
  },

  /** The customer wants none of this position any more today. */
  todayClose: (key: string): Promise<void> =>
    change<ClosedTimes>(CLOSED, (times) => ({ ...times, [key]: Date.now() })),

  async checkToday(key: string): Promise<boolean> {
    const time = (await latest<ClosedTimes>(CLOSED))[key]
    return time !== undefined && !compareTime(time, DAY)
  },
}
