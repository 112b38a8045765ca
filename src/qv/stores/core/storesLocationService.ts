import { getLocation, getLocationSync } from './locationUtils'
import { selectionStorage } from './storage'
import type { Position } from './wire'

interface LocateOptions {
  timeout?: number
  skipCache?: boolean
}

const isWhole = (position?: Partial<Position> | null): position is Position =>
  Boolean(position?.latitude && position.longitude)

export const storesLocationService = {
  getLocation_safely: ({ timeout, skipCache }: LocateOptions = {}) => getLocation(timeout, skipCache),

  /** Fails when there is no position. */
  async getLocation(options?: LocateOptions): Promise<Position> {
    const position = await storesLocationService.getLocation_safely(options)
    if (!isWhole(position)) throw new Error('location is empty')
    selectionStorage.setData({ current_loc: position })
    return position
  },

  getLocationSync: (): Position | null =>
    [selectionStorage.getData('current_loc'), getLocationSync().location].find(isWhole) ?? null,
}
