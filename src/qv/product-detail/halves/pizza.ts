import { afterTap, countIn, type SelectMap, type SelectType } from '@/qv/product-detail/customise/selection'
import type { FormattedProduct, OptionNode } from '@/qv/product-detail/model/optionTree'
import type { Lines } from '@/qv/product-detail/model/portion'
import type { DefaultSelectInfo, DoublePizzaParams } from '@/qv/product-detail/state/openParams'
import { addRoundListToShowArr, type Section, type Selection } from './sections'

/** On the screen. */
export type Position = [x: number, y: number]

/** Without `src` it holds no taste. */
export interface Half {
  itemId?: string
  src?: string
  title?: string
  /** Of the card that its picture flies from, or back to. Without it nothing flies. */
  pos?: Position
}

export const NO_IMAGE = 'no-image'

export interface ToppingTip {
  roundId: string
  itemId: string
  text: string
}

/** The pizza as far as it is put together, with what its drawing shows. */
export interface Pizza extends Selection {
  /** Left, then right. */
  tasteData: Half[]
  toppingArr: ToppingTip[]
}

export interface Tap {
  section: Section
  node: OptionNode
  action?: SelectType
  pos?: Position
}

const halfOf = ({ id, name, productItem }: OptionNode, pos?: Position): Half => ({
  itemId: id,
  src: productItem?.imgUrlC || NO_IMAGE,
  title: name,
  pos,
})

const tipOf = (section: Section, { id, name }: OptionNode, count: number): ToppingTip => ({
  roundId: section.id,
  itemId: id,
  text: count > 1 ? `${name}*${count}` : count === 1 ? name : '',
})

const selectionOfDefaults = (defaults: DefaultSelectInfo): SelectMap =>
  Object.fromEntries(Object.entries(defaults).map(([key, { id }]) => [key, [{ id: String(id), count: 1 }]]))

/** An option of a round is filed under the round as an option of a class is under the class. */
function selectionOfLines(lines: Lines): SelectMap {
  const map: SelectMap = {}
  for (const { viewOptionValues = [], count = 1 } of lines)
    for (const { optionClassId, optionId } of viewOptionValues)
      map[optionClassId] = [...(map[optionClassId] ?? []), { id: optionId, count }]
  return map
}

/** The pizza that the page starts from: the cart's line that is edited, else a bare base. */
export function formatData(
  product: FormattedProduct,
  { selectedLines, defaultSelectInfo = {} }: DoublePizzaParams,
): Pizza {
  const wanted = selectedLines ? selectionOfLines(selectedLines) : selectionOfDefaults(defaultSelectInfo)
  const selection = addRoundListToShowArr(product, wanted)
  const chosenIn = (type: Section['sectionType']) =>
    selection.showRoundArr
      .filter(({ sectionType }) => sectionType === type)
      .flatMap((section) =>
        section.itemList.map((node) => ({
          section,
          node,
          count: countIn(selection.selectMap[section.id], node.id),
        })),
      )
      .filter(({ count }) => count > 0)
  const [left = {}, right = {}] = chosenIn('taste').map(({ node }) => halfOf(node))
  return {
    ...selection,
    tasteData: [left, right],
    toppingArr: chosenIn('topping').map(({ section, node, count }) => tipOf(section, node, count)),
  }
}

/** A taste that is no longer chosen leaves its half, and a new one takes the first that is empty. */
function halvesAfter(halves: Half[], { section, node, pos }: Tap, selectMap: SelectMap): Half[] {
  const isChosen = (id = '') => countIn(selectMap[section.id], id) > 0
  const kept = halves.map((half): Half => (half.src && !isChosen(half.itemId) ? { pos } : half))
  const free = kept.findIndex((half) => !half.src)
  const isNew = isChosen(node.id) && !kept.some((half) => half.itemId === node.id)
  return isNew && free >= 0 ? kept.with(free, halfOf(node, pos)) : kept
}

/** A round of which one topping may be had keeps its place in the column while it has none. */
function tipsAfter(tips: ToppingTip[], { section, node }: Tap, selectMap: SelectMap): ToppingTip[] {
  const tip = tipOf(section, node, countIn(selectMap[section.id], node.id))
  const isOneOf = section.itemCount === 1
  const place = tips.findIndex(
    ({ roundId, itemId }) => roundId === section.id && (isOneOf || itemId === node.id),
  )
  const all = place < 0 ? [...tips, tip] : tips.with(place, tip)
  const kept = all.filter((each) => each !== tip || isOneOf || tip.text)
  return kept.some(({ text }) => text) ? kept : []
}

/** The pizza after a tap. Another crust or size takes all tastes and toppings off. */
export function dealSelectMapData(product: FormattedProduct, pizza: Pizza, tap: Tap): Pizza {
  const { section, node, action = 'SELECT' } = tap
  const selection = addRoundListToShowArr(product, afterTap(pizza.selectMap, section, node, action))
  if (section.sectionType === 'base') return { ...selection, tasteData: [{}, {}], toppingArr: [] }
  return section.sectionType === 'taste'
    ? { ...pizza, ...selection, tasteData: halvesAfter(pizza.tasteData, tap, selection.selectMap) }
    : { ...pizza, ...selection, toppingArr: tipsAfter(pizza.toppingArr, tap, selection.selectMap) }
}

/** The tap that takes the taste off a half. */
export function removalOf({ showRoundArr }: Pizza, { itemId }: Half): Tap | undefined {
  const section = showRoundArr.find(({ sectionType }) => sectionType === 'taste')
  const node = section?.itemList.find(({ id }) => id === itemId)
  return section && node && { section, node, action: 'MINUS' }
}
