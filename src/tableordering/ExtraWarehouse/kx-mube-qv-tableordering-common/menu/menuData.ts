import type {
  RegularOrder,
  TableMenuChildClass,
  TableMenuClass,
  TableMenuItem,
  TableMenuKey,
} from '@table/wire/menuItem'

/** Products, variants and condiments in `menus`, groups in `productGroup`, both by link id. */
export interface ProductSource {
  menus: Record<string, TableMenuItem | undefined>
  productGroup: Record<string, TableMenuItem | undefined>
}

/** A row of the menu's list. */
export interface MenuRow extends TableMenuKey {
  groupId: string
  parentClassId?: string
  /** "banner", "firstClassBanner" and "regularOrder" are no ordinary products. */
  type?: string
}

export interface MenuChildClass extends Omit<TableMenuChildClass, 'keys'> {
  parentClassId: string
  keys: MenuRow[]
}

/** A class as the menu lists it. */
export interface MenuSection extends Omit<TableMenuClass, 'keys' | 'children'> {
  type?: string
  keys: MenuRow[]
  children: MenuChildClass[]
  /** Instead of `keys`, what the diner bought before. */
  linkIds?: MenuRow[]
  /** Counted from 1; 0 is what the diner bought before. */
  classItemIndex: number
  index: number
  /** 0 has the whole header. */
  displayMode: number
  /** It has a bar of filters. */
  screenMode: boolean
  /** 2 with secondary classes. */
  menuMode: 1 | 2
}

/** By the product, within the class it is listed in. */
const foodKey = (classId: string, linkId: string) => `f_${classId}_${linkId}`

/** The menu as it was loaded last. Too large and too seldom changed for the store; `menuVersion` there tells of it. */
export const menuData = {
  menus: {} as ProductSource['menus'],
  productGroup: {} as ProductSource['productGroup'],
  simpleClasses: [] as MenuSection[],
  /** Every product's link id that the menu lists. */
  allLinkIdList: new Set<string>(),
  /** Products that the order counts as one, by group id. */
  pocP: {} as Record<string, string | undefined>,
  regularOrder: undefined as RegularOrder | undefined,
  /** How many recommendations may be asked for by tapping pictures, and how many were. */
  takeOneNum: 0,
  hasClickNum: 0,
  /** In ms: when the menu was asked for. */
  requestTime: 0,
  /** The spec that each class is filtered by. */
  modeSpec: null as Record<string, ModeSpec | undefined> | null,
  /** The service names the size first; it is shown last. */
  specsOriginalOrder: false,
  /** The diner has agreed to dishes on trial, or was asked. */
  chooseTestMenuAgree: false,
  chooseTestMenuPop: false,
  /** The recommended dish has been shown. */
  onceShow: false,
}

interface ModeSpec {
  /** "0" is all. */
  filterSelectCode: string
  classExtAttributeValues: NonNullable<TableMenuClass['classExtAttributeValues']>
}

const fresh = { ...menuData }

/** For another table: nothing of the former one's menu stays. */
export function resetMenuData() {
  Object.assign(menuData, fresh, { allLinkIdList: new Set() })
  listed.clear()
}

/** The products that have been drawn, by class; making them all at once would hold up the menu. */
export const listed = new Map<string, TableMenuItem>()

export const forgetListedFoods = () => listed.clear()

export const productOf = (
  linkId: string,
  { menus, productGroup }: ProductSource = menuData,
): TableMenuItem | undefined => menus[linkId] ?? productGroup[linkId]

/** What a variant does not say is as its group has it: pictures, condiments, wishes, limits. */
export function variantOf(group: TableMenuItem, variant: TableMenuItem): TableMenuItem {
  const { imgUrl, tdProductDosingGroupInfos, tdProductQvDiyInfos, tdKeyModifyGroupinfo } = group
  const { minQty, maxQty, basic_category } = group.tdKeyExtAttributeValues ?? {}
  return {
    ...(imgUrl && { imgUrl }),
    ...(tdProductDosingGroupInfos && { tdProductDosingGroupInfos }),
    ...(tdProductQvDiyInfos && { tdProductQvDiyInfos }),
    ...(tdKeyModifyGroupinfo && { tdKeyModifyGroupinfo }),
    ...variant,
    tdKeyExtAttributeValues: { minQty, maxQty, basic_category, ...variant.tdKeyExtAttributeValues },
  }
}

/** A product as it is ordered: a variant with what its group says. */
export function orderedProduct(linkId: string): TableMenuItem | undefined {
  const product = productOf(linkId)
  const group = product?.groupId && product.groupId !== linkId ? productOf(product.groupId) : undefined
  return group && product ? variantOf(group, product) : product
}

/** A product's record as its place in the menu has it, with its class. */
export function foodInClass(classId: string, linkId: string): TableMenuItem | undefined {
  const key = foodKey(classId, linkId)
  const known = listed.get(key)
  if (known) return known
  const product = productOf(linkId)
  if (!product) return
  const keys = product.keys?.map((key) => variantOf(product, { ...key, ...productOf(key.linkId) }))
  const food = { ...product, ...(keys && { keys }), classId, groupId: product.groupId ?? linkId }
  listed.set(key, food)
  return food
}

export const classOf = (classId?: string) =>
  menuData.simpleClasses.find((section) => section.classId === classId)
