import { CODE } from '@table/wire/codes'
import type { AssistItem, FoundItem } from '@table/wire/menuCalls'
import { toFen } from '@/common/base-core/number'
import { listOf } from '@/common/base-core/utilities/listOf'
import type { Chain } from '../../model/chain'
import { productIdOf } from '../../model/makeup'
import type { Product } from '../../model/products'
import { isSpiceLevel, menuAt } from '../../model/saleRules'
import type { Store } from '../../model/stores'
import type { Table } from '../../model/table'
import { isSauce } from '../../model/tableDishes'
import { companions, isPlain } from '../ordering/menu'
import { refused, tableFamily } from './family'
import { priceOfMeal } from './mealPrice'
import { productRecords } from './menuItems'
import { menuReply } from './menuReply'
import { nearestGodCoupon, toNextReduction } from './promotions'
import { regularOrders } from './regularOrders'

export function tableMenuApi(chain: Chain) {
  function storeOf(code: unknown) {
    const store = chain.tables.storeAt(code)
    if (!store) throw refused('没有找到这家餐厅，请重新扫码', CODE.UNKNOWN_STORE)
    return store
  }

  const listed = (store: Store) =>
    menuAt(chain, store, chain.now()).products.filter(
      (product) => !isSpiceLevel(product) && !isSauce(product),
    )
  const onSale = ({ cart: { store } }: Table) =>
    listed(store).filter(({ linkId }) => !store.soldOut.has(linkId))

  /** With all that the products consist of, so that a set meal can be put together. */
  function withParts(products: Product[]): Product[] {
    const parts = products.flatMap(({ rounds }) => rounds.flatMap(({ dishes }) => dishes))
    return [...new Set([...products, ...parts.flatMap((linkId) => chain.product(linkId) ?? [])])]
  }

  /** The cheapest plain dishes that close a gap alone; where few do, those that come nearest to it. */
  function filling(products: Product[], gap: number): AssistItem[] {
    const plain = products.filter(isPlain).sort((one, other) => one.price - other.price)
    const enough = plain.filter(({ price }) => price >= gap)
    const away = ({ price }: Product) => Math.abs(price - gap)
    const nearest = () => plain.toSorted((one, other) => away(one) - away(other))
    const chosen = (enough.length > 3 ? enough : nearest()).slice(0, 12)
    return chosen.map(({ linkId, price }, place) => ({
      linkId,
      flag: place === 0 && gap > 0 && price >= gap ? 1 : 0,
    }))
  }

  function found(store: Store, word: string): FoundItem[] {
    const marked = (text: string) => text.replaceAll(word, () => `<em>${word}</em>`)
    const products = listed(store)
    const byName = products.filter(({ name }) => name.includes(word))
    const byContents = products.filter(
      ({ name, contents }) => !name.includes(word) && contents.includes(word),
    )
    return [...byName, ...byContents].map((product) => {
      const { menus, productGroup } = productRecords({ chain, store }, [product])
      const record = productGroup[product.linkId] ?? menus[product.linkId]
      return { ...record, extraParam: { name: marked(product.name), descCn: marked(product.contents) } }
    })
  }

  return tableFamily(chain, {
    getMenu: ({ params, caller }) => menuReply({ chain, store: storeOf(params.storeCode) }, caller.member),

    getMenuByLinkId: ({ params, table }) => {
      const { store } = table.cart
      const asked = listOf(params.linkIds)
        .flatMap((linkId) => chain.product(productIdOf(String(linkId))) ?? [])
        .filter(({ isTrial }) => !isTrial || !Number(params.filterTestMenu))
      const records = productRecords({ chain, store }, withParts(asked))
      return { ...records, midcSuperMealdealCalculateV2Response: priceOfMeal(chain, store, asked[0], []) }
    },

    realTimeCalculate: ({ params, table }) => {
      const { store } = table.cart
      const product = chain.product(productIdOf(String(params.linkId)))
      const price = priceOfMeal(chain, store, product, listOf(params.items))
      if (!price) throw refused('该套餐已下架')
      return price
    },

    queryAssistMenuByStore: ({ table, diner, params }) => {
      const { store } = table.cart
      const products = onSale(table)
      const gapOf = (yuan: unknown, known: number) => (yuan ? toFen(Number(yuan)) : known)
      const god = nearestGodCoupon(chain, table, diner)
      const couponItems = god ? filling(products, gapOf(params.couponDiffYuan, god.missing)) : []
      const drItems = filling(products, gapOf(params.drDiffYuan, toNextReduction(table)))
      const levelItems = params.levelDifferenceAmount
        ? filling(products, Number(params.levelDifferenceAmount))
        : []
      const linkIds = new Set([...couponItems, ...drItems, ...levelItems].map(({ linkId }) => linkId))
      const offered = products.filter(({ linkId }) => linkIds.has(linkId))
      const keys = offered.map(({ linkId, classId }) => ({ linkId, classId }))
      const menuData = {
        ...productRecords({ chain, store }, offered),
        classes: [{ classId: 'assist', className: '凑单推荐', keys }],
      }
      return { menuByStoreInfo: { menuData }, couponItems, drItems, levelItems }
    },

    getAiShowButton: ({ table }) => {
      const chosen = new Set(table.cart.lines.map(({ made }) => made.product.linkId))
      const popular = onSale(table).filter(({ linkId, label }) => label === '热销' && !chosen.has(linkId))
      return { linkList: popular.map(({ linkId }) => linkId), uniqueId: `ai${table.id}` }
    },

    getAiShowCase: ({ table, params }) => {
      const product = chain.product(productIdOf(String(params.eventLinkId ?? '')))
      const kinds = companions[product?.kind ?? 'meal'] ?? []
      const list = kinds.flatMap((kind) =>
        onSale(table)
          .filter((each) => each.kind === kind)
          .slice(0, 2),
      )
      if (!product || list.length === 0) return []
      return [
        {
          limit: 2,
          uniqueId: `with${product.linkId}`,
          list: list.map(({ linkId }) => ({ linkId, bringOneLinkId: product.linkId })),
        },
      ]
    },

    queryRegularOrder: ({ member }) => ({ result: regularOrders(chain, member) }),
    exposeRegularOrder: () => ({}),

    search: ({ table, params }) => {
      const word = String(params.queryMsg ?? '').trim()
      return {
        context: { uniqueId: `search${table.id}`, bucketId: 'table' },
        list: word ? found(table.cart.store, word) : [],
      }
    },
  })
}
