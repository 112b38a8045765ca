import { useSyncExternalStore } from 'react'
import type { MenuSection, OptionId } from './menuSection'

/**
 * The class that is being read, and each class's marked secondary class. It lives beside the drawing: scrolling
 * redraws only the tabs and chips that change, and a header that the list has dropped finds its mark again.
 */
export class MenuSelection {
  curIndex = 0
  private readonly options = new Map<string, OptionId | undefined>()
  private readonly listeners = new Set<() => void>()

  subscribe = (listener: () => void) => {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }

  slideToIndex(index: number) {
    if (index === this.curIndex) return
    this.curIndex = index
    this.tell()
  }

  optionOf({ classId, filterOptionInfo }: MenuSection) {
    return this.options.has(classId) ? this.options.get(classId) : filterOptionInfo?.selectId
  }

  choose(section: MenuSection, id: OptionId | undefined) {
    if (id === this.optionOf(section)) return
    this.options.set(section.classId, id)
    this.tell()
  }

  /** In place of a class without products, the first that has some. */
  selectFilterOption(section: MenuSection, index: number) {
    const options = section.filterOptionInfo?.filterOptionArr ?? []
    const hasProducts = ({ firstItemIndex }: { firstItemIndex?: number }) => firstItemIndex !== -1
    const option =
      options[index] && (hasProducts(options[index]) ? options[index] : options.find(hasProducts))
    this.choose(section, option?.id)
  }

  private tell() {
    for (const listener of this.listeners) listener()
  }
}

export const useSelectedOption = (selection: MenuSelection, section: MenuSection) =>
  useSyncExternalStore(selection.subscribe, () => selection.optionOf(section))
