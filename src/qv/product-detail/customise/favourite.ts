import { storageOwner } from '@/platform/customerStorage'
import { getStorageSync, removeStorageSync, setStorageSync } from '@/platform/storage'
import type { Row, SelectEntry, SelectMap } from './selection'

/** A customer keeps one way to have a product for each channel, on the phone. */
export const favouriteKey = (linkId: string, brand = '') => `${linkId}${brand}`

const isEntryList = (list: unknown) =>
  Array.isArray(list) && list.every((entry) => typeof entry?.id === 'string' && Number.isInteger(entry.count))

/** The popup does without a favourite when the storage fails. */
function tried<Result>(access: () => Result): Result | undefined {
  try {
    return access()
  } catch (error) {
    console.warn('A favourite cannot be read or written', error)
  }
}

/** A guest's favourite goes along into the login; a member's is nobody else's. */
export function readFavourite(key: string): SelectMap | undefined {
  const stored = (tried(() => getStorageSync(key)) || {}) as Record<string, unknown>
  // An older app has stored the choices alone.
  const { owner, favourite = stored } = stored
  const isOwn = owner === undefined || owner === storageOwner()
  const lists = isOwn && favourite && typeof favourite === 'object' ? Object.values(favourite) : []
  return lists.length > 0 && lists.every(isEntryList) ? (favourite as SelectMap) : undefined
}

/** Stores the favourite or, without one, removes it. Answers whether that worked. */
export const writeFavourite = (key: string, favourite?: SelectMap) =>
  tried(() => {
    if (favourite) setStorageSync(key, { owner: storageOwner(), favourite })
    else removeStorageSync(key)
    return true
  })

/** A stored id that was joined from parts may say "undefined" for one of them; the others then decide. */
export function matchIdWithUndefined(one: string, other: string): boolean {
  const isWithin = (torn: string, whole: string) => {
    const pieces = torn.split('undefined')
    return pieces.length > 1 && pieces.some(Boolean) && pieces.every((piece) => whole.includes(piece))
  }
  return one === other || isWithin(one, other) || isWithin(other, one)
}

export const findMatchingSelectInfoArray = (map: SelectMap, key: string): SelectEntry[] =>
  map[key] ?? Object.entries(map).find(([each]) => matchIdWithUndefined(each, key))?.[1] ?? []

const choicesOf = (map: SelectMap) =>
  Object.entries(map).flatMap(([key, entries = []]) =>
    entries.filter(({ count }) => count > 0).map(({ id, count }) => ({ key, id, count })),
  )

/** The same things are chosen, as many of each, in whatever order. */
export function compareCanCollect(map: SelectMap, favourite: SelectMap = {}): boolean {
  const [chosen, saved] = [choicesOf(map), choicesOf(favourite)]
  const isChosen = ({ key, id, count }: (typeof saved)[number]) =>
    chosen.some(
      (each) =>
        each.count === count && matchIdWithUndefined(each.key, key) && matchIdWithUndefined(each.id, id),
    )
  return saved.length > 0 && saved.length === chosen.length && saved.every(isChosen)
}

/** Coming back to all of the favourite's main choices brings the rest of it back. */
export const leadsToFavourite = (tapped: SelectMap, favourite: SelectMap, row: Row) =>
  !row.isCondiment && Object.keys(tapped).every((key) => tapped[key]?.[0]?.id === favourite[key]?.[0]?.id)
