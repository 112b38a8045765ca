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

  private keyed({ appId, page, params, elementType }: RouteEntry): StackEntry {
    return { key: ++this.lastKey, appId, page: this.nameOf(appId, page), params: params ?? {}, elementType }
  }

  push(entry: RouteEntry) {
    this.list = [...this.list, this.keyed(entry)]
  }

  /** Removes the bundle's top page and answers it; the pages of others that lie on it stay. */
  pop(bundleId: string): StackEntry | undefined {
    const last = this.lastOf(bundleId)
    this.list = this.list.filter((entry) => entry !== last)
    return last
  }

  /** Removes what lies above the position and answers it. */
  popTo(position: number): readonly StackEntry[] {
    const end = Math.max(0, position) + 1
    const removed = this.list.slice(end)
    this.list = this.list.slice(0, end)
    return removed
  }

  /** Puts the entry in the place of its bundle's top page, wherever that lies. */
  popAndPush(entry: RouteEntry) {
    const last = this.lastOf(entry.appId)
    if (last) this.list = this.list.with(this.list.indexOf(last), this.keyed(entry))
    else this.push(entry)
  }

  /** Puts the entry on the pages of other bundles, in the place of all that its own bundle has. */
  clearAndPush(entry: RouteEntry) {
    this.removeBundle(entry.appId)
    this.push(entry)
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

  /** The lowest of the bundle's pages that lie upon one another without a stranger's between them. */
  openedFor(bundleId: string): StackEntry | undefined {
    const top = this.list.findLastIndex(({ appId }) => appId === bundleId)
    const below = this.list.findLastIndex(({ appId }, position) => position < top && appId !== bundleId)
    return this.list[top < 0 ? top : below + 1]
  }

  lastOf(bundleId: string): StackEntry | undefined {
    return this.list.findLast(({ appId }) => appId === bundleId)
  }
}
