/*
 * Turns the test backend's menu into the sections and cards that the app's menu list takes.
 * sectionsOf groups the products by class, cardOf converts each product, and withHeight adds the
 * computed measures. The first five classes also get something special from extras, such as a
 * banner, filters or a sold-out list.
 */
import { drawnPicture } from '@/platform/components/CachedImage'
import { get_meal_item_height } from '@/qv/common-components/advanced/menu-card/cardHeight'
import type { MenuSection, MenuSectionItem } from '@/qv/common-components/menu-list/menuSection'
import type { Menu, Product } from '../../../backend/model/products'

export const chilli = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 28"><path d="M22 8C25 17 14 26 3 24C11 21 13 15 15 9Z" fill="#E1341D"/><path d="M15 9L22 8L21 2L18 6Z" fill="#4A9B3A"/></svg>',
).uri

/**
 * The computed fields are spread last, so they win over fields of the same name on the item.
 */
export function withHeight(item: MenuSectionItem, source_page?: string): MenuSectionItem {
  return { ...item, ...get_meal_item_height({ ...item, source_page, desc_in_line: !!item.hitDescArr }) }
}

/**
 * Prices are divided by 100: 3900 with a former price of 5200 gives '39', '52' and the label
 * '7.5折', from 10 * 3900 / 5200. Without a former price, or with 0, there is no discount.
 */
export function cardOf({
  linkId,
  classId,
  name,
  price,
  formerPrice,
  label,
  hotness,
  picture,
  rounds,
  choices,
}: Product) {
  // Rounds outrank choices, so a product with both is a MEAL_UNFIXED. The tenth character of a
  // name is the first on the second line.
  return withHeight({
    linkId,
    classId,
    nameCn: name,
    showNameCnArr: [name.slice(0, 9), name.slice(9)],
    name_in_second_line: name.length > 9,
    imgUrlN: picture,
    hotLevel: hotness ? chilli : undefined,
    price: String(price / 100),
    orgPrice: formerPrice ? String(formerPrice / 100) : undefined,
    discount_in_line: Boolean(formerPrice),
    discountLabel: formerPrice ? `${((10 * price) / formerPrice).toFixed(1)}折` : undefined,
    promotionTip: label,
    isShowQi: rounds.length + choices.length > 0,
    productItemType: rounds.length ? 'MEAL_UNFIXED' : choices.length ? 'MORE_SPECIFICATIONS' : 'SINGLE',
    maxQty: 99,
  })
}

export const isDirectAdd = ({ productItemType }: MenuSectionItem) => productItemType === 'SINGLE'

const picture = (kind: string, id: string) => `/pictures/${kind}/${id}.svg`

/** Secondary classes of about equal size. */
const parts = ({ length }: unknown[], names: string[]) =>
  names.map((name, index) => ({
    id: name,
    name,
    firstItemIndex: Math.floor((index * length) / names.length),
  }))

/** The first classes show every kind of header. */
const extras: ((data: MenuSectionItem[]) => Partial<MenuSection>)[] = [
  () => ({ bannerArr: [{ imageUrl: '/pictures/banner/season.svg?w=570&h=176', titleText: '当季上新' }] }),
  (data) => ({
    filterOptionInfo: {
      filterType: 'SCROLL_TO',
      filterOptionArr: parts(data, ['单人餐', '双人餐', '家庭餐', '朋友聚会', '下午茶']),
    },
  }),
  (data) => ({
    filterOptionInfo: {
      filterType: 'SCROLL_TO',
      filterOptionArr: parts(data, ['招牌', '肉食', '海鲜', '蔬果']),
      scrollWithFilter: true,
      filter: {
        options: [
          { id: 1, name: '手拍', imgUrl: picture('pizza', 'a') },
          { id: 2, name: '薄脆', imgUrl: picture('pizza', 'b'), label: '新品' },
          { id: 3, name: '芝心', imgUrl: picture('pizza', 'c'), isEmpty: true },
        ],
      },
    },
  }),
  (data) => ({
    isLeftSecondary: true,
    filterOptionInfo: { filterType: 'SCROLL_TO', filterOptionArr: parts(data, ['经典', '主厨推荐风味']) },
  }),
  (data) => ({
    showMoreSoldOutBtn: true,
    disabledMenuList: [{ ...data[0], linkId: 'gone', isSoldOut: true }],
  }),
]

/**
 * Each class needs at least one product, because its picture comes from data[0].
 */
export const sectionsOf = ({ classes, products }: Menu): MenuSection[] =>
  classes.map(({ id, name }, index) => {
    const data = products.filter(({ classId }) => classId === id).map(cardOf)
    // Chosen by position: from the sixth class on this is undefined, and the header holds just the
    // name. For ten products, parts with four names lets them begin at 0, 2, 5 and 7.
    const extra = extras[index]?.(data)
    return {
      classId: id,
      nameCn: name,
      imgUrl: data[0].imgUrlN,
      data,
      ...extra,
      filterOptionInfo: { name, ...extra?.filterOptionInfo },
    }
  })
