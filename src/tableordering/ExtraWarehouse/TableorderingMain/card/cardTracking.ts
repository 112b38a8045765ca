import { classOf } from '@table/menu/menuData'
import { menuState } from '@table/state/menu/slice'
import { tableOrder } from '@table/state/orders/slice'
import { scannedStoreCode } from '@table/state/store'
import { newOnEvent } from '@table/tracking/newOnEvent'
import { TAG_TYPE, type TableMenuItem } from '@table/wire/menuItem'

const tagNames: Record<string, string> = {
  [TAG_TYPE.PRIME]: '尊享卡',
  [TAG_TYPE.DISCOUNT]: '折扣标签',
  [TAG_TYPE.HOT_SALE]: '热销榜',
}

/** The classes that the dish is listed in. */
export function pathOf({ classId, linkId }: TableMenuItem) {
  const section = classOf(classId)
  // The first of them holds the dishes of all others.
  const child = section?.children.slice(1).find(({ keys }) => keys.some((key) => key.linkId === linkId))
  return {
    className: section?.className,
    secondClassId: child?.classId,
    secondClassName: child?.className,
  }
}

/** The dish as the events of its card name it. */
export function getMenuPMTdParams(product: TableMenuItem) {
  const { linkId, classId, cnName, productGroupName, tdKeyExtAttributeValues: attributes } = product
  const { className, secondClassId, secondClassName } = pathOf(product)
  const types = Object.keys(menuState().tagServer[linkId]?.tags ?? {}).sort((a, b) => Number(a) - Number(b))
  return {
    product: `${attributes?.menuFlag === 'P1' ? productGroupName : cnName}_${linkId}`,
    position: [className, secondClassName, className && classId, secondClassId]
      .map((part) => part || 'null')
      .join('_'),
    tag: types.length > 0 ? types.map((type) => tagNames[type] ?? '').join('/') : '全部',
    type: attributes?.subMenuFlag === 'N' ? 'N件N折' : '普通',
  }
}

/** What the menu is filtered by. */
const chosenTags = () => {
  const { tagList, tagsNumber } = menuState()
  const chosen = tagList.filter(({ tagType }) => tagsNumber.includes(tagType))
  return chosen.map(({ tagText }) => tagText).join('/') || '全部'
}

const situation = ({ uniqueId = '' }: TableMenuItem) => ({
  uniqueid: uniqueId,
  orderid: tableOrder()?.orderNo,
  storecode: scannedStoreCode(),
})

export function trackPicture(product: TableMenuItem) {
  const { linkId, tdKeyExtAttributeValues: { showName = '' } = {} } = product
  newOnEvent(
    'menu_foodpicture',
    {
      ...situation(product),
      product: `${showName}_${linkId}`,
      position: getMenuPMTdParams(product).position,
      tag: chosenTags(),
    },
    'onClickEvent',
    { id: `${showName}_${linkId}`, bl: 'tableOrder' },
  )
}

export function trackMinus(product: TableMenuItem) {
  const params = { ...getMenuPMTdParams(product), ...situation(product) }
  const id = `${product.cnName || product.tdKeyExtAttributeValues?.showName}_${product.linkId}`
  newOnEvent('menu_productreduce', params, 'onClickEvent', { id })
  newOnEvent('menu_producnorms', { ...params, tag: chosenTags() }, 'onClickEvent', { id })
}
