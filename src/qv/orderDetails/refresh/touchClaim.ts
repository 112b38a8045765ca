import { dataHelperCreator } from './dataHelper'

type Direction = 'all' | 'x' | 'y'
type Touch = { timeStamp: number }

const claim = dataHelperCreator<{ id?: number; direction?: Direction }>({})

/** A view that moves under the finger by itself, as a map does, keeps the touch from pulling the page. */
export function addDisableAttr({ timeStamp }: Touch, direction: Direction = 'all') {
  claim.set({ id: timeStamp, direction })
}

export function hisDisableAttr({ timeStamp }: Touch): boolean {
  const { id, direction } = claim.get()
  return id === timeStamp && direction !== 'x'
}
