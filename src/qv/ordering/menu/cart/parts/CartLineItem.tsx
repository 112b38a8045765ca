import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ProductStepper } from '@/qv/common-components/advanced/ProductStepper'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { QVTag } from '@/qv/common-components/common/tag/QVTag'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { allowedChange } from '@/qv/ordering/menu/cart/cartRules'
import { MarkIcon } from '@/qv/ordering/menu/cart/pictures'
import { canDirectAdd } from '@/qv/ordering/services/foodRecords'
import type { Relations } from '@/qv/ordering/services/foodRelations'
import type { CartLine } from '@/qv/ordering/state/cart/cartLine'
import { PRODUCT_TYPES } from '@/qv/ordering/wire/codes'
import { separatePrice } from '@/qv/ordering-shared/priceCalculation'
import { SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'
import { toastInMiddle } from '@/qv/ordering-shared/toast'

interface CartLineItemProps {
  item: CartLine & Relations<CartLine>
  /** Another flow has just put it into the cart. */
  isMarked: boolean
  /** By how much the count is to change: one for plus and minus, or what a typed count differs by. */
  onPressNum(item: CartLine, change: number): Promise<unknown>
  onMealChange(item: CartLine): void
}

function plusDisableClick({ specialProductFlag, productItemType }: CartLine) {
  if (specialProductFlag === SPECIAL_PRODUCT_FLAG.PEPPERY && productItemType === PRODUCT_TYPES.SINGLE)
    toastInMiddle('已选择辣度')
}

function tagsOf({ minQty = 0, maxQty, quantity, ...line }: CartLineItemProps['item']) {
  const isSpice = line.specialProductFlag === SPECIAL_PRODUCT_FLAG.PEPPERY
  return [
    line.giftType === 'mealGift' ? '赠品' : line.promotionDescCN || (line.couponCode && '已用券'),
    minQty > 1 && `${minQty}份起购`,
    isSpice ? '必选品' : maxQty === quantity && `限购${maxQty}份`,
  ].flatMap((tag) => tag || [])
}

export function CartLineItem({ item, isMarked, onPressNum, onMealChange }: CartLineItemProps) {
  const { nameCN, quantity, extendInfoStr } = item
  const isDish = item.lineKind === 'food'
  const canBeEdited = isDish && item.promotionCanChange && !canDirectAdd(item)
  const tags = tagsOf(item)
  // The count changes with the tap, and is the cart's again after the last answer; the price follows with each.
  const [wanted, setWanted] = useState<number>()
  const underWay = useRef(0)
  const count = wanted ?? quantity
  function changeCount(change: number) {
    setWanted(count + allowedChange({ ...item, quantity: count }, change))
    underWay.current++
    void onPressNum(item, change).finally(() => {
      underWay.current--
      if (underWay.current === 0) setWanted(undefined)
    })
  }
  return (
    <View
      role="listitem"
      aria-label={nameCN}
      style={[
        styles.line,
        item.myTicketType === 'sub' && styles.sub,
        isMarked && styles.marked,
        count === 0 && styles.leaving,
      ]}
    >
      <QVNetImage src={item.imgUrl} mode="aspectFill" style={styles.picture} />
      <View style={styles.texts}>
        <View style={styles.top}>
          <Text numberOfLines={2} style={styles.name}>
            {nameCN}
          </Text>
          {canBeEdited && (
            <Pressable accessibilityRole="button" style={styles.edit} onPress={() => onMealChange(item)}>
              <Text style={styles.editText}>修改</Text>
              <QVIcon type="arrow-right" size={24} color={colors.textSoft} />
            </Pressable>
          )}
        </View>
        {extendInfoStr !== '' && <Text style={styles.choices}>{extendInfoStr}</Text>}
        {(isMarked || tags.length > 0) && (
          <View style={styles.tags}>
            {isMarked && (
              <View style={styles.mark}>
                <MarkIcon />
                <Text style={styles.markText}>已为您加购</Text>
              </View>
            )}
            {tags.map((tag) => (
              <QVTag key={tag} title={tag} />
            ))}
          </View>
        )}
        <View style={styles.bottom}>
          <QVPrice
            isSpecial
            size={34}
            style={styles.price}
            price={separatePrice(item.realPrice * quantity).price}
            originPrice={separatePrice(item.price * quantity).price}
          />
          {item.giftType === 'mealGift' ? (
            <Text style={styles.editText}>{`×${quantity}`}</Text>
          ) : (
            <ProductStepper
              isDirect
              product={{ minQty: item.minQty, maxQty: item.maxQty || undefined }}
              count={count || item.minQty || 1}
              textCanClick={DataControl.isEnterprise() || DataControl.isOrderSecretary()}
              plusDisable={!isDish || !item.itemSelfCanPlus}
              plusDisableClick={() => plusDisableClick(item)}
              onPlus={() => changeCount(1)}
              onMinus={() => changeCount(-1)}
              onPressNum={({ currentCount, preCount }) => changeCount(currentCount - preCount)}
            />
          )}
        </View>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row', gap: rpx(20), paddingHorizontal: rpx(32), paddingVertical: rpx(20) },
  sub: { paddingLeft: rpx(80) },
  marked: { backgroundColor: '#FFF7F5' },
  leaving: { opacity: 0.4, pointerEvents: 'none' },
  picture: {
    width: rpx(132),
    height: rpx(132),
    borderRadius: rpx(16),
    overflow: 'hidden',
    backgroundColor: '#F8F5F3',
  },
  texts: { flex: 1 },
  top: { flexDirection: 'row', alignItems: 'flex-start' },
  name: { flex: 1, fontSize: rpx(28), lineHeight: rpx(40), fontWeight: '500', color: colors.text },
  edit: {
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: rpx(-16),
    paddingVertical: rpx(16),
    paddingLeft: rpx(24),
  },
  editText: { fontSize: rpx(24), lineHeight: rpx(40), color: colors.textSoft },
  choices: { marginTop: rpx(2), fontSize: rpx(22), lineHeight: rpx(32), color: colors.textFaint },
  tags: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: rpx(8), marginTop: rpx(6) },
  mark: { flexDirection: 'row', alignItems: 'center', gap: rpx(6) },
  markText: { fontSize: rpx(22), color: colors.kitRed },
  bottom: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 'auto',
    paddingTop: rpx(8),
  },
  price: { flexShrink: 1 },
})
