import { chooseFoodCoupon } from '@table/state/offers/couponEngine'
import type { PreparedCoupon } from '@table/state/offers/couponFoods'
import { couponState } from '@table/state/offers/couponSlice'
import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { CouponDishesHeader } from '@/qv/common-components/business/coupon-product/CouponDishesHeader'
import { CouponTotal } from '@/qv/common-components/business/coupon-product/CouponTotal'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { addGiveaway } from './addGiveaway'
import {
  foodAt,
  type GiveawayEntry,
  type GiveawayFood,
  type GiveawayOffer,
  getAllSelectedItems,
  getPriceAll,
  getSpecialLableList,
  initData,
  type Place,
  type Side,
  shortRound,
  withEntry,
  withoutUnit,
} from './giveaways'
import { ARoundList, BRoundList } from './RoundList'

/** What the diner has picked for a coupon. */
export interface ChooseFoodCouponPayload {
  coupon: PreparedCoupon
  promotion: GiveawayOffer
  /** What the coupon makes cheaper, and what is bought with it. */
  item: GiveawayEntry[]
  conditionItem: GiveawayEntry[]
}

interface ChooseGiveawaysProps {
  /** As the check of the coupon answers it, when dishes are to be chosen. */
  coupon: PreparedCoupon
  promotion?: GiveawayOffer
  /** Uses the coupon; the layer stays when it answers false. */
  onChooseFoodCoupon?(payload: ChooseFoodCouponPayload): unknown
  /** The layer has slid out. */
  onClose?(): void
}

/** Whoever looks into a promotion set meal finds here what was chosen of it. */
function logPromotionMeals({ item, conditionItem }: ChooseFoodCouponPayload) {
  const isPromotionMeal = (entry: GiveawayEntry) => entry.tdKeyExtAttributeValues?.menuFlag === 'S'
  if (![...item, ...conditionItem].some(isPromotionMeal)) return
  console.log('[SUPER-COUPON-LOG] onUseCoupons items:', { item, conditionItem })
  console.log('[SUPER-COUPON-LOG-JSON] onUseCoupons items:', JSON.stringify({ item, conditionItem }))
}

/** Where a diner picks the dishes of a product coupon. It slides in when it is mounted. */
export function ChooseGiveaways({
  coupon,
  promotion = coupon.promotion,
  onChooseFoodCoupon = chooseFoodCoupon,
  onClose,
}: ChooseGiveawaysProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  useEffect(() => layer.current?.openAction(), [])
  const [giveaways, setGiveaways] = useState(() => initData(promotion, couponState().couponOrderItems))
  const [asked, setAsked] = useState<Place>()
  const [reminders, setReminders] = useState(0)

  const addItem = useOneAtATime((side: Side, roundIndex: number, itemIndex: number) => {
    const place = { side, roundIndex, itemIndex }
    const food = foodAt(giveaways, place)
    return (
      food && addGiveaway(food, coupon, (entry) => setGiveaways((before) => withEntry(before, place, entry)))
    )
  })
  const remove = (place: Place, entryIndex: number) =>
    setGiveaways((before) => withoutUnit(before, place, entryIndex))
  function minusItem(side: Side, roundIndex: number, itemIndex: number) {
    const place = { side, roundIndex, itemIndex }
    const food = foodAt(giveaways, place)
    if (!food?.selectList?.length) return
    // Which of them goes is the diner's to say.
    if (getSpecialLableList(food).length > 1) setAsked(place)
    else remove(place, food.selectList.length - 1)
  }

  const short = shortRound(giveaways)
  const confirm = useOneAtATime(async () => {
    if (short) {
      setReminders((before) => before + 1)
      return layoutService.toast(`还需选择${short.missing}件餐品`)
    }
    const payload = {
      coupon,
      promotion,
      item: getAllSelectedItems(giveaways.b.list),
      conditionItem: getAllSelectedItems(giveaways.a.list),
    }
    logPromotionMeals(payload)
    if ((await onChooseFoodCoupon(payload)) !== false) layer.current?.closeAction()
  })
  const { paid, listed } = getPriceAll(giveaways)
  const lists = { isShowPrice: true, onAddItem: addItem, onMinusItem: minusItem }
  const nextOn = (side: Side) => (short?.side === side ? { index: short.index, reminders } : undefined)

  return (
    <SlideUpLayer ref={layer} fullHeight onClose={onClose}>
      <View style={styles.page}>
        <CouponDishesHeader
          title={coupon.useProductName || coupon.activityName || '选择餐品'}
          onBack={() => layer.current?.closeAction()}
        />
        <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
          <ARoundList {...lists} roundData={giveaways.a} next={nextOn('a')} />
          <BRoundList
            {...lists}
            roundData={giveaways.b}
            next={nextOn('b')}
            isOnlyB={giveaways.a.list.length === 0}
          />
        </ScrollView>
        <CouponTotal
          total={paid / 100}
          origin={listed / 100}
          saving={short ? 0 : (listed - paid) / 100}
          canConfirm={!short}
          isDead={false}
          title={short ? `还差${short.missing}件` : '确认使用'}
          onConfirm={confirm}
        />
      </View>
      {asked && (
        <DeletePop
          food={foodAt(giveaways, asked)}
          onRemove={(entryIndex) => {
            remove(asked, entryIndex)
            setAsked(undefined)
          }}
          onClose={() => setAsked(undefined)}
        />
      )}
    </SlideUpLayer>
  )
}

interface DeletePopProps {
  food?: GiveawayFood
  onRemove(entryIndex: number): void
  onClose(): void
}

/** Several of one dish, each made in its own way: one of them is to go. */
function DeletePop({ food, onRemove, onClose }: DeletePopProps) {
  return (
    <View role="dialog" aria-label="请选择要减去的餐品" style={styles.veil}>
      <Pressable aria-hidden tabIndex={-1} style={StyleSheet.absoluteFill} onPress={onClose} />
      <View style={styles.sheet}>
        <QVTitleView title="请选择要减去的餐品" height={88} handleRight={onClose} />
        <ScrollView style={styles.labels}>
          {food &&
            getSpecialLableList(food).map(({ label, entryIndex }) => (
              <Pressable key={label} role="button" style={styles.label} onPress={() => onRemove(entryIndex)}>
                <Text style={styles.labelText}>{label}</Text>
              </Pressable>
            ))}
        </ScrollView>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  list: { paddingHorizontal: ypx(12), paddingBottom: ypx(12) },
  veil: {
    position: 'absolute',
    inset: 0,
    zIndex: 1000,
    justifyContent: 'flex-end',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  sheet: {
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  labels: { height: ypx(390), paddingHorizontal: ypx(12) },
  label: {
    marginBottom: ypx(10),
    paddingVertical: ypx(12),
    paddingHorizontal: ypx(16),
    borderRadius: ypx(8),
    backgroundColor: colors.page,
  },
  labelText: { fontSize: ypx(14), lineHeight: ypx(20), color: '#333333' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentChooseGiveawaysIndexrn', {
  default: ChooseGiveaways,
})
