import type { RouteEntry } from '@/platform/host/contract'

export interface StackEntry extends RouteEntry {
  /** Tells entries of the same page apart. */
  key: number
}

/** The phone's own home screen; the stack never loses it. */
export const homeEntry: StackEntry = { key: 0, appId: 'phone', page: 'home', params: {} }

/** The pages of all bundles that run, bottom first. */
export class RouteStack {
  private list: readonly StackEntry[] = [homeEntry]
  private lastKey = 0
  private readonly pageNames = new Map<string, Map<string, string>>()

  get entries(): readonly StackEntry[] {
    return this.list
  }

  get top(): StackEntry {
    return this.list[this.list.length - 1]
  }

  private nameOf(appId: string, page: string): string {
    return this.pageNames.get(appId)?.get(page) ?? page
  }

  /** From now on the bundle's pages stand in the stack under these names, whatever a link calls them. */
  nameAnew(appId: string, names: Record<string, string>) {
    this.pageNames.set(appId, new Map(Object.entries(names)))
    for (const entry of this.list) if (entry.appId === appId) entry.page = this.nameOf(appId, entry.page)
  }

  push({ appId, page, params, elementType }: RouteEntry): StackEntry {
    const name = this.nameOf(appId, page)
    const entry = { key: ++this.lastKey, appId, page: name, params: params ?? {}, elementType }
    this.list = [...this.list, entry]
    return entry
  }

  pop(): StackEntry | undefined {
    if (this.list.length === 1) return undefined
    const { top } = this
    this.list = this.list.slice(0, -1)
    return top
  }

  /** Removes what lies above the position and answers it. */
  popTo(position: number): readonly StackEntry[] {
    const end = Math.max(0, position) + 1
    const removed = this.list.slice(end)
    this.list = this.list.slice(0, end)
    return removed
  }

  popAndPush(entry: RouteEntry): StackEntry {
    this.pop()
    return this.push(entry)
  }

  /** Leaves what lies below the bundle's first page, and puts the entry on it. */
  clearAndPush(entry: RouteEntry): StackEntry {
    const first = this.list.findIndex(({ appId }) => appId === entry.appId)
    if (first > 0) this.popTo(first - 1)
    return this.push(entry)
  }

  removeBundle(bundleId: string) {
    this.list = this.list.filter(({ appId }) => appId !== bundleId)
  }

  /** The entry's place: the very one when its key is known, else the nearest to the top of that page. */
  find(appId: string, page: string, key?: number): number {
    const exact = this.list.findIndex((entry) => entry.key === key)
    const name = this.nameOf(appId, page)
    return exact >= 0
      ? exact
      : this.list.findLastIndex((entry) => entry.appId === appId && entry.page === name)
  }

  lastOf(bundleId: string): StackEntry | undefined {
    return this.list.findLast(({ appId }) => appId === bundleId)
  }
}
