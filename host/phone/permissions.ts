import type { PermissionState } from '@/platform/host/contract'
import { cell } from './cell'
import { places } from './places'
import { changeSettings, currentPlace } from './settings'
import { ask } from './sheets'

const names: [code: number, name: string, title: string][] = [
  [1, 'location', '位置'],
  [6, 'notification', '通知'],
  [7, 'calendar', '日历'],
]

export const permissionTitles = names.map(([code, , title]) => ({ code, title }))

/** What the customer decided, by the permission's code; the location is settled by the chosen place. */
export const decisions = cell<Record<number, 0 | 1 | undefined>>({})

const statusOf = (code: number) =>
  code === 1 ? Number(Boolean(currentPlace())) : (decisions.get()[code] ?? -1)

export function permissionStates(): PermissionState[] {
  return names.map(([code, name]) => ({ code, name, status: statusOf(code) }))
}

export function decide(code: number, granted: boolean) {
  if (code !== 1) decisions.set({ ...decisions.get(), [code]: granted ? 1 : 0 })
  else if (granted !== Boolean(currentPlace())) changeSettings({ place: granted ? places[0].name : '' })
}

/** Asks the customer the first time; a decision then holds until it is changed in the settings. */
export async function requestPermission(code: number): Promise<number> {
  const title = names.find(([known]) => known === code)?.[2]
  if (!title) return 0
  if (statusOf(code) === -1) {
    decide(code, (await ask('permission', { title: `允许使用${title}？` })) === 'granted')
  }
  return statusOf(code)
}
