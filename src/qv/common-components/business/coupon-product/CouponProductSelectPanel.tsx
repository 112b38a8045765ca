import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { eventCenter } from '@/platform/events'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { CouponProductItem } from './CouponProductItem'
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
        <Round
          title={`任选${aNum}项`}
          isServed={!lacksMain(couponInfo, selected)}
          cells={cellsOf(groupAList, aNum)}
        />
        {resultItemsRounds.map(({ roundKey, list }) => (
          <Round
            key={roundKey}
            title={isConditionItemsEmpty ? '任选1项' : roundTitleOf(list[0] ?? {})}
            isServed={entriesIn(selected, roundKey).length > 0}
            cells={cellsOf(list, roundKey === CUSTOM_ROUND ? maxQuantity : 1, roundKey)}
          />
        ))}
      </ScrollView>
      <Footer
        {...totalsOf(couponInfo, selected)}
        canConfirm={isComplete(couponInfo, selected)}
        onConfirm={() => onConfirm?.(selected)}
      />
    </>
  )
}

function Round({ title, isServed, cells }: { title: string; isServed: boolean; cells: React.ReactNode[] }) {
  if (cells.length === 0) return null
  const color = ThemeColorManager.getPrimaryColor()
  const open = { color, borderColor: color, backgroundColor: ThemeColorManager.getSecondaryColor(0.06) }
  return (
    <>
      <Text role="heading" style={[styles.title, !isServed && open]}>
        {isServed ? '选好了' : title}
      </Text>
      <View style={styles.cells}>{cells}</View>
    </>
  )
}

type FooterProps = ReturnType<typeof totalsOf> & { canConfirm: boolean; onConfirm(): void }

function Footer({ total, origin, saving, canConfirm, onConfirm }: FooterProps) {
  const [whole, decimals] = String(total).split('.')
  const backgroundColor = canConfirm ? ThemeColorManager.getPrimaryColor() : '#888888'
  return (
    <>
      <Pressable
        role="button"
        disabled={!canConfirm}
        style={[styles.button, { backgroundColor }]}
        onPress={onConfirm}
      >
        <View>
          <Text style={styles.small}>
            ¥<Text style={styles.whole}>{whole}</Text>
            {decimals && `.${decimals}`}
            {saving > 0 && <Text style={styles.origin}>¥{origin}</Text>}
          </Text>
          {saving > 0 && <Text style={styles.saving}>已优惠¥{saving}</Text>}
        </View>
        <Text style={styles.add}>加入购物车</Text>
      </Pressable>
      <SafeArea />
    </>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: ypx(12), paddingBottom: ypx(12) },
  title: {
    height: ypx(24),
    marginVertical: ypx(12),
    marginHorizontal: ypx(3),
    borderWidth: ypx(1),
    borderColor: '#F4F4F4',
    borderRadius: ypx(8),
    backgroundColor: colors.page,
    fontSize: ypx(12),
    lineHeight: ypx(22),
    textAlign: 'center',
    color: '#333333',
  },
  cells: { flexDirection: 'row', flexWrap: 'wrap' },
  third: { alignItems: 'center', width: '33.33%', height: ypx(169) },
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(49),
    marginVertical: ypx(8),
    marginHorizontal: ypx(16),
    paddingHorizontal: ypx(24),
    borderRadius: ypx(25),
  },
  small: { fontSize: ypx(13), lineHeight: ypx(24), color: '#FFFFFF' },
  whole: { fontSize: ypx(21), fontWeight: '600' },
  origin: { marginLeft: ypx(6), fontSize: ypx(12), opacity: 0.7, textDecorationLine: 'line-through' },
  saving: { fontSize: ypx(10), lineHeight: ypx(13), color: '#FFFFFF' },
  add: { fontSize: ypx(16), fontWeight: '500', color: '#FFFFFF' },
})
