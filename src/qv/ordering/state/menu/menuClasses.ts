/** The service's classes as the menu's sections. What a section shows of them is decided in `shownList`. */
import { MENU_FILTER_TYPE } from '@/qv/common-components/menu-list/constants'
import type { AiRecommendData, FilterOptionInfo } from '@/qv/common-components/menu-list/menuSection'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { MENU_FILTER_ID } from '@/qv/ordering/wire/codes'
import type {
  ClassBanner,
  MenuReply,
  Recommendation,
  WireMenuClass,
  WireProduct,
} from '@/qv/ordering/wire/menu'
import { formatMenuItem } from './menuItem'
import type { ClassPicture, MenuClass, MenuItem } from './records'

const BOUGHT_BEFORE_ROWS = 3

/** The limit holds for what is recommended to this customer only. */
function limitRecommended<Product extends WireProduct>(products: Product[] = [], limit?: string): Product[] {
  if (!limit) return products
  let taken = 0
  return products.filter((product) => !product.uniqueId || taken++ < Number(limit))
}

function formatChildClassList({ childClassList = [], classId }: WireMenuClass) {
  return {
    flatListArr: childClassList.flatMap((child) =>
      limitRecommended(child.menuList, child.limit).map((product) => ({
        ...product,
        secondClassId: child.classId,
        secondClassName: child.nameCn,
      })),
    ),
    classTypeArr: childClassList.map((child) => ({
      firstLevelClassId: classId,
      id: child.classId,
      name: child.nameCn,
      filterType: MENU_FILTER_TYPE.SCROLL_TO,
    })),
  }
}

function headerOf(
  { classId, nameCn, filter }: WireMenuClass,
  chips: FilterOptionInfo['filterOptionArr'] & {},
) {
  const crusts = filter?.options?.map((option) => ({
    ...option,
    firstLevelClassId: classId,
    imgUrl: DataControl.combineImageUrl(option.imgUrl),
  }))
  const header: FilterOptionInfo = { name: nameCn, classId }
  if (crusts) header.selectId = MENU_FILTER_ID.ALL
  if (!chips.length)
    return crusts ? { ...header, filterType: MENU_FILTER_TYPE.FILTER, filterOptionArr: crusts } : header
  const scrolling = { ...header, filterType: MENU_FILTER_TYPE.SCROLL_TO, filterOptionArr: chips }
  return crusts ? { ...scrolling, scrollWithFilter: true, filter: { options: crusts } } : scrolling
}

function formatMenuClass(
  sent: WireMenuClass & { isGuessYouLike?: boolean },
  keepsPlace: (item: MenuItem) => boolean,
): MenuClass {
  const { classId, nameCn, promotionClass, isGuessYouLike = false } = sent
  const { flatListArr, classTypeArr } = formatChildClassList(sent)
  // A row's key does not name the class's place, so that a class put in front makes no card anew.
  const items = [...(sent.menuList ?? []), ...flatListArr].map((item, index) =>
    Object.assign(formatMenuItem({ item }), {
      classId,
      className: nameCn,
      promotionClass,
      keyIndex: `${classId}_${item.linkId}_${index}`,
    }),
  )
  return {
    classId,
    nameCn,
    promotionClass,
    isGuessYouLike,
    isLeftSecondary: sent.isLeftSecondary,
    imgUrl: DataControl.combineImageUrl(sent.imageCnUrl, { kind: 'sp' }),
    filterOptionInfo: headerOf(sent, classTypeArr),
    filterClassId: sent.filter?.id,
    menuCollapseCount: isGuessYouLike ? BOUGHT_BEFORE_ROWS : sent.menuCollapseCount,
    menuOriginList: items.filter((item) => !item.isSoldOut || keepsPlace(item)),
    disabledMenuList: isGuessYouLike ? [] : items.filter((item) => item.isSoldOut && !keepsPlace(item)),
    data: [],
  }
}

export const formatGuessYouLikeData = (menuData: WireMenuClass[]) =>
  menuData.map((sent) => ({ ...sent, isGuessYouLike: true }))

/** Products that are sold out go to the end of their class, but for those that are to keep their places. */
export const formatMenuList = (
  classes: WireMenuClass[],
  keepsPlace: (item: MenuItem) => boolean = () => false,
) => classes.map((sent) => formatMenuClass(sent, keepsPlace))

export function formatClassTipAndBanner(entries: ClassBanner[], classes: MenuClass[]): MenuClass[] {
  const pictures = entries.map(
    ({ classId, type, imageUrl, relativeType = '', relativeValue, titleText }): ClassPicture => ({
      classId,
      type: Number(type),
      titleText,
      imageUrl: DataControl.combineImageUrl(imageUrl, { slash: true }),
      relationType: Number(relativeType),
      linkedClassId: (relativeType === '1' && relativeValue) || '',
      linkedUrl: relativeValue,
    }),
  )
  return classes.map((each) => {
    const own = pictures.filter(({ classId }) => classId === each.classId)
    if (!own.length) return each
    const banners = own.filter(({ type }) => type === 1)
    return {
      ...each,
      tipInfo: own.findLast(({ type }) => type !== 1) ?? each.tipInfo,
      bannerArr: banners.length ? banners : each.bannerArr,
    }
  })
}

export function formatSpecialPromotionList(promotion: MenuReply['specialPromotion']): MenuItem[] {
  return limitRecommended(promotion?.menuList, promotion?.limit).map((item) => ({
    ...formatMenuItem({ item, type: 'specialPromotion' }),
    keyIndex: `product_${item.linkId}`,
  }))
}

const productsOf = (classes: MenuClass[]) =>
  classes.filter((each) => !each.isGuessYouLike).flatMap((each) => each.menuOriginList)

export function formatAiRecommendData({ limit, list }: Recommendation, classes: MenuClass[]): MenuItem[] {
  const forSale = productsOf(classes)
  return list
    .flatMap(({ linkId, rank, bringOneLinkId = '' }) => {
      const item = forSale.find((each) => each.linkId === linkId)
      return item ? [{ ...item, bringOneLinkId, keyIndex: `${item.keyIndex}_${rank}` }] : []
    })
    .slice(0, Number(limit) || 0)
}

/** The strips of recommended products lie in the menu, and have its prices and stock. */
export function renewAiRecommendData(
  strips: AiRecommendData<MenuItem>,
  classes: MenuClass[],
): AiRecommendData<MenuItem> {
  const products = new Map(productsOf(classes).map((item) => [item.linkId, item]))
  const renewed = ({ linkId, bringOneLinkId, keyIndex }: MenuItem) => {
    const item = products.get(linkId)
    return item ? [{ ...item, bringOneLinkId, keyIndex }] : []
  }
  return Object.fromEntries(
    Object.entries(strips).flatMap(([key, strip]) => {
      const list = strip?.list.flatMap(renewed) ?? []
      return strip && list.length > 0 ? [[key, { ...strip, list }]] : []
    }),
  )
}
