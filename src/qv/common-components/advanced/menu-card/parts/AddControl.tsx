import { useImperativeHandle, useRef } from 'react'
import { Pressable, StyleSheet, type View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { layoutMeasure } from '@/qv/common-components/advanced/layoutMeasure'
import { isBlocked, isInSearch } from '@/qv/common-components/advanced/menu-card/menuCardState'
import { ProductStepper, startsWithMinimum } from '@/qv/common-components/advanced/ProductStepper'
import { QVCountBox } from '@/qv/common-components/common/count-box/QVCountBox'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { TouchArea } from '@/qv/common-components/common/TouchArea'
import { PRICE_METHOD, SPECIAL_PRODUCT_FLAG } from '@/qv/ordering-shared/productCodes'
import { type CardLook, isRich } from './cardLook'

export function AddControl({ card }: { card: CardLook }) {
  const { item, count, isDirect, primaryColor, taps } = card
  if (isInSearch(card) && !item.buttonInfo) return null
  if (item.specialProductFlag === SPECIAL_PRODUCT_FLAG.PEPPERY && item.productItemType === 'SINGLE')
    return <TakeOnce card={card} />

  const box = {
    ref: taps.counterBoxRef,
    count,
    maxLimit: item.maxQty,
    soldout: isBlocked(card),
    onPlus: taps.onPlus,
    plusDisableClick: isBlocked(card) ? undefined : taps.onPlusRefused,
  }
  const isPlainStart = count < 1 && !startsWithMinimum(item, count)
  if (isPlainStart && item.primeLabelType === 1)
    return (
      <QVCountBox
        {...box}
        type="spec"
        specText="开卡享"
        isShowIcon={false}
        specStyle={styles.prime}
        specTextStyle={styles.primeText}
      />
    )
  if (isPlainStart && item.priceMethod === PRICE_METHOD.BY_COUNT)
    return (
      <QVCountBox
        {...box}
        type="spec"
        specText="多件多折"
        specStyle={{ backgroundColor: primaryColor }}
        iconProps={{ type: isDirect ? 'add' : 'arrow-right', size: 30, color: colors.surface }}
      />
    )
  return (
    <ProductStepper
      {...box}
      {...(isRich(card) && {
        plusStyle: styles.whiteButton,
        plusIconColor: primaryColor,
        textStyle: styles.white,
      })}
      product={item}
      isDirect={isDirect}
      textCanClick={!isInSearch(card) && Boolean(card.isEnterprise || card.isOrderSecretary)}
      containerStyle={styles.still}
      onMinus={taps.onMinus}
      onPressNum={taps.onPressNum}
    />
  )
}

function TakeOnce({ card }: { card: CardLook }) {
  const { item, count, primaryColor, taps } = card
  const view = useRef<View>(null)
  useImperativeHandle(
    taps.counterBoxRef,
    () => ({ getPlusLayout: () => layoutMeasure.getLayout(view.current) }),
    [],
  )
  const disabled = isBlocked(card)
  return (
    <Pressable
      ref={view}
      role="checkbox"
      aria-checked={count > 0}
      aria-label={item.nameCn}
      disabled={disabled}
      onPress={count > 0 ? taps.onMinus : taps.onPlus}
    >
      <TouchArea top={12} right={12} bottom={12} left={12} />
      <QVRadio
        size={40}
        isSelected={count > 0}
        disabled={disabled}
        colorStyle={{
          selectedColor: primaryColor,
          selectedBorderColor: primaryColor,
          disabledColor: '#F4F4F4',
        }}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({
  prime: { justifyContent: 'center', width: rpx(98), backgroundColor: '#FBE3BC' },
  primeText: { color: '#783000' },
  whiteButton: { borderColor: colors.surface, backgroundColor: colors.surface },
  white: { color: colors.surface },
  // The new count is there at once, instead of sliding in.
  still: { transitionDuration: '0s' },
})
