import { tdTracker } from '@/common/tracking/tdTracker'

interface Account {
  userCode?: string
  unionId?: string
  /** Of the ad. */
  id?: string
  /** Before the events' names. */
  customPre?: string
}

/** Whom the ads of each place are shown to. */
const accounts = new Map<string, Account>()

export function initTd({ channel, ...account }: Account & { channel: string }) {
  accounts.set(channel, account)
}

/** An event of the ad that shows in this place. */
export function td(name: string, channel: string) {
  const account = accounts.get(channel)
  if (!account) return
  const { customPre = '', userCode = '', id = '', unionId = '' } = account
  tdTracker.onEvent(customPre + name, customPre + name, { userCode, id, unionid: unionId })
}

const names: Record<string, string | undefined> = { image: 'picture', voice: 'audio' }

/** What the events call this kind of ads. */
export const eventName = (componentType = '') => names[componentType] ?? componentType
