import { useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { eventCenter } from '@/platform/events'
import { CouponProductItem } from './CouponProductItem'
import { CouponRound } from './CouponRound'
import { CouponTotal } from './CouponTotal'
import {
  COUPON_HANDLE_PRODUCT,
  type CouponLayerProduct,
  type CouponProductInfo,
  CUSTOM_ROUND,
  entriesIn,
  isComplete,
  isEntryOf,
  lacksMain,
  nextOffset,
  roundTitleOf,
  totalsOf,
  unitsOf,
} from './selection'

declare module '@/platform/events' {
  interface AppEvents {
    [COUPON_HANDLE_PRODUCT]: [soldOut: { linkId: string; productDType: number }]
  }
}

export interface CouponProductRequest<Product = CouponLayerProduct> {
  couponInfo: CouponProductInfo<Product>
  /** Is asked about the list's last entry, and answers with the list that is to be shown. */
  onSelect?(list: Product[], answer: (list: Product[]) => void): void
  onConfirm?(list: Product[]): void
}

function useSoldOutList() {
  const [marks, setMarks] = useState<string[]>([])
  useEffect(() => {
    const handleProduct = ({ linkId, productDType }: { linkId: string; productDType: number }) =>
      setMarks((known) => [...known, `${linkId}_${productDType}`])
    return eventCenter.addEventListener(COUPON_HANDLE_PRODUCT, handleProduct).remove
  }, [])
  return marks
}

export function CouponProductSelectPanel({ couponInfo, onSelect, onConfirm }: CouponProductRequest) {
  const { groupAList, aNum, resultItemsRounds, maxQuantity = 1, isConditionItemsEmpty } = couponInfo
  const [chosen, setChosen] = useState<CouponLayerProduct[]>([])
  // Cells that choose themselves do so before the list is drawn again.
  const latest = useRef(chosen)
  const soldOutList = useSoldOutList()
  const hasRunOut = ({ linkId, productGroupId }: CouponLayerProduct, isMain?: boolean) =>
    soldOutList.includes(`${productGroupId ?? linkId}_${isMain ? 1 : 2}`)
  // What has run out could not be taken off again from under its veil.
  const onSale = (list: CouponLayerProduct[]) => list.filter((entry) => !hasRunOut(entry, entry.mainProduct))
  const selected = onSale(chosen)
  const setSelected = (list: CouponLayerProduct[]) => setChosen((latest.current = list))
  const scroller = useRef<ScrollView>(null)

  function add(product: CouponLayerProduct, mainProduct: boolean) {
    onSelect?.([...onSale(latest.current), { ...product, mainProduct, count: 1 }], (list) => {
      setSelected(list)
      const offset = nextOffset(couponInfo, list, mainProduct)
      if (offset !== undefined) scroller.current?.scrollTo({ y: ypx(offset) })
    })
  }

  /** Without a key, the main products. */
  function cellsOf(list: CouponLayerProduct[], most: number, roundKey?: string) {
    const isMain = roundKey === undefined
    const entries = entriesIn(selected, roundKey)
    return list.map((product) => {
      const own = entries.filter(isEntryOf(product))
      const maxQty = isMain ? aNum : (product.maxQty ?? most)
      const isSoldOut = product.isSoldOut || hasRunOut(product, isMain)
      return (
        <View key={product.linkId} style={styles.third}>
          <CouponProductItem
            data={{ ...product, maxQty, isSoldOut }}
            count={unitsOf(own)}
            isPlusDisabled={entries.length >= most || own.length >= maxQty}
            onPlus={() => add(product, isMain)}
            onMinus={() => setSelected(selected.filter((entry) => entry !== own.at(-1)))}
          />
        </View>
      )
    })
  }

  return (
    <>
      <ScrollView ref={scroller} contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        <CouponRound
          title={`任选${aNum}项`}
          isServed={!lacksMain(couponInfo, selected)}
          cells={cellsOf(groupAList, aNum)}
        />
        {resultItemsRounds.map(({ roundKey, list }) => (
          <CouponRound
            key={roundKey}
            title={isConditionItemsEmpty ? '任选1项' : roundTitleOf(list[0] ?? {})}
            isServed={entriesIn(selected, roundKey).length > 0}
            cells={cellsOf(list, roundKey === CUSTOM_ROUND ? maxQuantity : 1, roundKey)}
          />
        ))}
      </ScrollView>
      <CouponTotal
        {...totalsOf(couponInfo, selected)}
        canConfirm={isComplete(couponInfo, selected)}
        onConfirm={() => onConfirm?.(selected)}
      />
    </>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: ypx(12), paddingBottom: ypx(12) },
  third: { alignItems: 'center', width: '33.33%', height: ypx(169) },
})
