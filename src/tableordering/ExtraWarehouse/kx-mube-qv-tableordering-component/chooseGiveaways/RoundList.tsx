import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { type ReactNode, useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { yuan } from '@/common/base-core/number'
import { elementOf } from '@/platform/element'
import { wantsMotion } from '@/platform/motion'
import { CouponProductItem } from '@/qv/common-components/business/coupon-product/CouponProductItem'
import { CouponRound } from '@/qv/common-components/business/coupon-product/CouponRound'
import { isMadeFirst } from './addGiveaway'
import {
  type GiveawayFood,
  type GiveawayRoundSet,
  getSelectedQuantity,
  isAvailable,
  roomIn,
  type Side,
} from './giveaways'

interface ListProps {
  /** One side of the coupon. */
  roundData?: Partial<GiveawayRoundSet>
  isShowPrice?: boolean
  onAddItem?(side: Side, roundIndex: number, itemIndex: number): void
  onMinusItem?(side: Side, roundIndex: number, itemIndex: number): void
  /** The round to choose from next, and how often the diner was told of it. */
  next?: { index: number; reminders: number }
}

/** What has to be bought with the coupon. */
export const ARoundList = (props: ListProps) => (
  <RoundList {...props} side="a" titleOf={(count) => `需购买以下任意${count}件`} />
)

/** What the coupon makes cheaper; `isOnlyB`: nothing has to be bought with it. */
export const BRoundList = ({ isOnlyB = false, ...props }: ListProps & { isOnlyB?: boolean }) => (
  <RoundList
    {...props}
    side="b"
    titleOf={(count) => (isOnlyB ? `任选${count}件` : `再任选${count}件享优惠`)}
  />
)

interface RoundListProps extends ListProps {
  side: Side
  titleOf(count: number): string
}

function RoundList({ side, titleOf, roundData = {}, isShowPrice, next, ...taps }: RoundListProps) {
  const { list = [], maxSelectCount = Number.POSITIVE_INFINITY } = roundData
  return list.map((round, roundIndex) => {
    const room = roomIn({ list, maxSelectCount }, round)
    return (
      <InView key={round.roundId} pointed={next?.index === roundIndex ? next.reminders + 1 : 0}>
        <CouponRound
          title={titleOf(round.maxSelectCount)}
          isServed={room === 0}
          cells={round.list.map((food, itemIndex) => (
            <RoundItem
              key={food.linkId}
              itemData={food}
              isFull={room === 0}
              isShowPrice={isShowPrice}
              onAddItem={() => taps.onAddItem?.(side, roundIndex, itemIndex)}
              onMinusItem={() => taps.onMinusItem?.(side, roundIndex, itemIndex)}
            />
          ))}
        />
      </InView>
    )
  })
}

interface InViewProps {
  /** It is the next to choose from; rises each time the diner is told so. */
  pointed: number
  children: ReactNode
}

/** The round to choose from next comes into view when the one before it is full, and when the diner forgets it. */
function InView({ pointed, children }: InViewProps) {
  const view = useRef<View>(null)
  const isFirst = useRef(true)
  useEffect(() => {
    const behavior = wantsMotion() ? 'smooth' : 'auto'
    if (pointed && !isFirst.current) elementOf(view.current)?.scrollIntoView({ block: 'nearest', behavior })
    isFirst.current = false
  }, [pointed])
  return <View ref={view}>{children}</View>
}

const priceOf = (fen?: number) => (fen === undefined ? undefined : { price: yuan(fen) })

interface RoundItemProps {
  itemData?: Partial<GiveawayFood>
  /** The round takes nothing more. */
  isFull?: boolean
  isShowPrice?: boolean
  onAddItem?(): void
  onMinusItem?(): void
}

/** A dish of a coupon; three stand in a row. */
function RoundItem({ itemData = {}, isFull = false, isShowPrice, onAddItem, onMinusItem }: RoundItemProps) {
  const food: GiveawayFood = { linkId: '', roundId: '', maxSelectCount: 0, available: 1, ...itemData }
  const prices = isShowPrice && {
    showRealPriceInfo: priceOf(food.realPrice ?? food.price),
    showOriginPriceInfo: priceOf(food.price),
  }
  return (
    <View style={styles.third}>
      <CouponProductItem
        data={{
          linkId: food.linkId,
          nameCn: getSingleShowName(food),
          imgUrlS: getMenuItemImageS(food),
          isSoldOut: !isAvailable(food),
          menuFlag: isMadeFirst(food) ? 'G' : 'P',
          ...prices,
        }}
        count={getSelectedQuantity([food])}
        isPlusDisabled={isFull}
        onPlus={() => onAddItem?.()}
        onMinus={() => onMinusItem?.()}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  third: { alignItems: 'center', width: '33.33%', height: ypx(169) },
})

const folder = 'tableorderingExtraWarehouseKxmubeqvtableorderingcomponentChooseGiveawaysComponents'
register(`${folder}ARoundList`, { default: ARoundList })
register(`${folder}BRoundList`, { default: BRoundList })
register(`${folder}RoundListComponentsRoundComponentsItem`, { default: RoundItem })
