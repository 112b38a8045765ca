import { getToken } from '@/common/auth/baseAuth'
import { changeAsMember } from '@/common/auth/changeAsMember'
import { eventCenter } from '@/platform/events'
import { newestOnly } from '@/platform/newestOnly'
import { CustomEventNames } from '@/qv/stores/core/constants'
import { storesApi } from '@/qv/stores/core/storesApi'
import { storesLocationService } from '@/qv/stores/core/storesLocationService'
import type { StoreRecord } from '@/qv/stores/core/wire'

interface Favorites {
  items: StoreRecord[]
  /** Nothing has changed since the server listed them. */
  synchronized: boolean
  isCustomerApiDemotion?: boolean
  isGuest?: boolean
}

export class TicketIsEmptyError extends Error {
  override name = 'TicketIsEmptyError'
}

/** The stores that the customer has marked, and those where they often order. */
class FavoriteStores {
  private data?: Favorites
  private storecodes = new Set<string>()
  private oftencodes = new Set<string>()
  private readonly queries = newestOnly()

  getDataSync = () => this.data
  isFavSync = (storeCode: string) => this.storecodes.has(storeCode)
  isOftenSync = (storeCode: string) => this.oftencodes.has(storeCode)

  /** A list that opens does not trust what an earlier one was told: somebody else may be signed in. */
  setSynchronized() {
    this.data &&= { ...this.data, synchronized: false }
  }

  async queryStores() {
    const isNewest = this.queries.ask()
    const token = await getToken()
    const here = storesLocationService.getLocationSync()
    const query = { token, mylat: here?.latitude, mylng: here?.longitude }
    const found = token ? (await storesApi.queryStores(query)).data : undefined
    const codes = { storecodes: new Set(found?.storecodes), oftencodes: new Set(found?.oftencodes) }
    if (!isNewest()) return codes
    const { stores: items = [], isCustomerApiDemotion } = found ?? {}
    Object.assign(this, codes)
    // Without a position the stores have no distances, and are asked for again.
    this.data = { items, synchronized: Boolean(here || !token), isCustomerApiDemotion, isGuest: !token }
    eventCenter.trigger(CustomEventNames.favoritsReload)
    return codes
  }

  /** Lists that are open hear of it; after a failure they stay as they are. */
  reloadAndNotify = () =>
    this.queryStores().catch((error) => console.warn('The favourites are unknown.', error))

  /** Turns the mark over, and answers whether the store is a favourite now. */
  async update(storeCode: string): Promise<boolean> {
    if (!(await getToken())) throw new TicketIsEmptyError()
    const was = this.isFavSync(storeCode)
    const change = was ? storesApi.delStore : storesApi.addStore
    if (!(await changeAsMember((token) => change({ token, storeCode })))) return was
    if (was) this.storecodes.delete(storeCode)
    else this.storecodes.add(storeCode)
    this.setSynchronized()
    eventCenter.trigger(CustomEventNames.favoritsReload)
    return !was
  }
}

export const favoriteStores = new FavoriteStores()
