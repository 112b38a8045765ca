import type { MenuRow } from '@table/menu/menuData'
import { menuActions, menuState } from '@table/state/menu/slice'
import { createRef } from 'react'
import { store } from '@/common/base-core/store/store'
import type { RowsInView, SectionedListHandle } from '@/platform/components/sectioned-list/SectionedList'
import { optionIndexOf } from '@/qv/common-components/menu-list/geometry'
import { MenuSelection } from '@/qv/common-components/menu-list/MenuSelection'
import type { FilterChoice } from '@/qv/common-components/menu-list/menuSection'
import type { PageMove } from '@/tableordering/ExtraWarehouse/TableorderingMain/header/PageMove'
import type { ListedSection } from './sections'
import { Twinkle, type TwinkleTarget } from './Twinkle'

/** What the list's owner does for a jump. The sections are those of the change as soon as it is made. */
interface Owner {
  sections: ListedSection[]
  unfold(classId: string, withSoldOut: boolean): void
  /** Takes the chosen tags and the class's filter away. */
  showAll(): void
}

/** The scroll that a tap has started is over when no event has come for so long. */
const AT_REST = 150

const optionsOf = ({ filterOptionInfo }: ListedSection) => filterOptionInfo?.filterOptionArr ?? []

/** Leads the list to a class or a dish, and keeps column and headers in step with what is read. */
export class MenuListControl {
  readonly list = createRef<SectionedListHandle>()
  readonly selection = new MenuSelection()
  readonly twinkle = new Twinkle()
  private readonly owner: () => Owner
  private readonly move: PageMove
  /** What the diner has tapped stays marked, whatever the list passes on its way there. */
  private clicked?: ReturnType<typeof setTimeout>
  /** The last classes cannot come to the top. One that a jump has led to stays marked while it is in view. */
  private jumpedTo?: string
  private lastOffset = 0

  constructor(owner: () => Owner, move: PageMove) {
    this.owner = owner
    this.move = move
  }

  private get sections() {
    return this.owner().sections
  }

  scrollByClassId(classId: string): boolean {
    const sectionIndex = this.sections.findIndex((section) => section.classId === classId)
    if (sectionIndex < 0) return false
    this.goTo(sectionIndex, 0)
    return true
  }

  /** To the first dish of a secondary class. */
  scrollByChildId(childrenClassId: string): boolean {
    for (const [sectionIndex, section] of this.sections.entries()) {
      const option = optionsOf(section).find(({ id }) => id === childrenClassId)
      if (option?.firstItemIndex === undefined || option.firstItemIndex < 0) continue
      this.goTo(sectionIndex, option.firstItemIndex, { animated: true })
      return true
    }
    return false
  }

  scrollByLinkId(linkId: string, classId?: string): MenuRow | undefined {
    const place = this.placeOf(linkId, classId)
    if (place) this.goTo(place.sectionIndex, place.itemIndex)
    return place?.row
  }

  /** Without the class it is to be in, a dish that stands in several is that of the last one. */
  private placeOf(linkId: string, classId?: string) {
    const isMeant = (row: MenuRow) => row.linkId === linkId || row.groupId === linkId
    const places = this.sections.flatMap(({ whole, isGuessYouLike }, sectionIndex) => {
      const itemIndex = isGuessYouLike ? -1 : whole.findIndex(isMeant)
      return itemIndex < 0 ? [] : { sectionIndex, itemIndex, row: whole[itemIndex] }
    })
    return places.find(({ row }) => row.classId === classId) ?? places.at(-1)
  }

  /** To what was read of a class before it was filtered, or the nearest part that has dishes still: first further on. */
  scrollToClassPart(classId: string, childrenClassId: string) {
    const section = this.sections.find((each) => each.classId === classId)
    const parts = section ? optionsOf(section) : []
    const read = parts.findIndex(({ id }) => id === childrenClassId)
    const hasDishes = ({ firstItemIndex = -1 }: (typeof parts)[number]) => firstItemIndex >= 0
    const part = parts.slice(Math.max(0, read)).find(hasDishes) ?? parts.slice(0, read).findLast(hasDishes)
    if (read < 0 || !part || !this.scrollByChildId(String(part.id))) this.scrollByClassId(classId)
  }

  /** Leads to what lies on the menu, also behind a filter, and has it pulse; false when the menu has no such thing. */
  show({ classId, childrenClassId, linkId }: Partial<TwinkleTarget>): boolean {
    const find = (): TwinkleTarget | undefined => {
      const row = linkId ? this.scrollByLinkId(linkId, classId) : undefined
      if (row) return { classId: row.classId ?? '', linkId: row.linkId }
      if (childrenClassId && this.scrollByChildId(childrenClassId)) {
        const section = this.sections.find((each) => optionsOf(each).some(({ id }) => id === childrenClassId))
        return section && { classId: section.classId, childrenClassId }
      }
      return classId && this.scrollByClassId(classId) ? { classId } : undefined
    }
    let found = find()
    if (!found) {
      this.owner().showAll()
      found = find()
    }
    if (found) this.startMenuCategoryTwinkle(found)
    return Boolean(found)
  }

  startMenuCategoryTwinkle(target: TwinkleTarget) {
    this.twinkle.start(target)
  }

  /** A tab of the column. */
  onCategoryClick = (_section: unknown, sectionIndex: number) => {
    this.goTo(sectionIndex, 0)
    this.move.translateAnimation('hidden')
  }

  /** A secondary class, in a header or in the column. */
  rightChildrenClick = ({ item }: FilterChoice) => {
    const isMarked = menuState().childrenClass?.childrenClassId === String(item.id)
    return !isMarked && this.scrollByChildId(String(item.id))
  }

  /** Who looks further down the column needs the room that the recommendations take. */
  onCategoryScroll = (isOnward: boolean) => {
    if (isOnward && this.lastOffset <= 0) this.scrollToMenu()
  }

  /** The first class comes right under the tags. */
  scrollToMenu = () => {
    if (this.sections.length > 0) this.goTo(0, 0)
  }

  backToTop = () => {
    this.jumpedTo = undefined
    this.list.current?.scrollToTop()
    this.move.translateAnimation('display')
  }

  onRowsInView = ({ first, last }: RowsInView) => {
    if (this.clicked) return
    const jumpedTo = this.sections.findIndex(({ classId }) => classId === this.jumpedTo)
    const isInView = jumpedTo >= first.sectionIndex && jumpedTo <= last.sectionIndex
    if (isInView && jumpedTo > first.sectionIndex) return this.mark(jumpedTo, 0)
    this.mark(first.sectionIndex, first.itemIndex)
  }

  onScroll = (y: number) => {
    this.lastOffset = y
    if (this.clicked) this.lockMarks()
    this.move.translateView(y)
  }

  /** The list is the diner's again, so the marks follow it. */
  onBeginDrag = () => {
    clearTimeout(this.clicked)
    this.clicked = undefined
    this.jumpedTo = undefined
    this.move.onBeginDrag()
  }

  stop() {
    clearTimeout(this.clicked)
    this.twinkle.stop()
  }

  private goTo(sectionIndex: number, itemIndex: number, { animated = false } = {}) {
    const { classId, data, whole, availableCount } = this.sections[sectionIndex]
    if (data[itemIndex] !== whole[itemIndex]) this.owner().unfold(classId, itemIndex >= availableCount)
    this.jumpedTo = classId
    this.mark(sectionIndex, itemIndex)
    this.lockMarks()
    this.list.current?.scrollToItem({ sectionIndex, itemIndex }, { animated })
  }

  private lockMarks() {
    clearTimeout(this.clicked)
    this.clicked = setTimeout(() => {
      this.clicked = undefined
    }, AT_REST)
  }

  private mark(sectionIndex: number, itemIndex: number) {
    const section = this.sections[sectionIndex]
    if (!section) return
    const options = optionsOf(section)
    const childrenClassIndex = options.length > 0 ? optionIndexOf(options, itemIndex) : 0
    const option = options[childrenClassIndex]
    this.selection.slideToIndex(sectionIndex)
    this.selection.choose(section, option?.id)
    const { classId } = section
    const known = menuState().childrenClass
    // A chip that is tapped marks itself before the list hears of it.
    if (known?.classId === classId && known.childrenClassId === (option && String(option.id))) return
    store.dispatch(
      menuActions.updateChildrenClass(
        // The class's first part, which holds all of it, is no option.
        option
          ? {
              classId,
              childrenClassId: String(option.id),
              childrenClassIndex: childrenClassIndex + 1,
              itemIndex,
            }
          : { classId, itemIndex: 0 },
      ),
    )
  }
}
