import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { chosenUnits, type GiftProduct, type GiftType } from '@tableKit/chooseGift/giftProducts'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { CouponProductItem } from '@/qv/common-components/business/coupon-product/CouponProductItem'
import { ChooseGiftBottomBar } from './ChooseGiftBottomBar'

interface ChooseGiftProductListHeaderProps {
  types?: GiftType[]
  /** The first, when nothing is said. */
  currentProductType?: string
  setCurrentProductType(type: string): void
}

export function ChooseGiftProductListHeader({
  types = [],
  currentProductType = types[0]?.type,
  setCurrentProductType,
}: ChooseGiftProductListHeaderProps) {
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.header}
      contentContainerStyle={styles.chips}
    >
      {types.map(({ type, name }) => {
        const isSelected = type === currentProductType
        return (
          <Pressable
            key={type}
            role="radio"
            aria-checked={isSelected}
            style={[styles.chip, isSelected && styles.selected]}
            onPress={() => setCurrentProductType(type)}
          >
            <Text style={[styles.type, isSelected && styles.selectedType]}>{name}</Text>
          </Pressable>
        )
      })}
    </ScrollView>
  )
}

interface ChooseGiftProductListProps {
  gifts: GiftProduct[]
  /** No more may be taken; what is taken may be hidden by a chip. */
  isFull: boolean
  hasChoices(gift: GiftProduct): boolean
  onAdd(gift: GiftProduct): void
  onMinus(gift: GiftProduct): void
  onConfirm(): void
}

/** The gifts that the diner picks from. */
export function ChooseGiftProductList(props: ChooseGiftProductListProps) {
  const { gifts, isFull, hasChoices, onAdd, onMinus, onConfirm } = props
  return (
    <>
      <ScrollView contentContainerStyle={styles.list} showsVerticalScrollIndicator={false}>
        {gifts.map((gift) => (
          <View key={gift.linkId} style={styles.third}>
            <CouponProductItem
              data={{
                linkId: gift.linkId,
                nameCn: getSingleShowName(gift),
                imgUrlS: getMenuItemImageS(gift),
                isSoldOut: gift.operateType === 1,
                menuFlag: hasChoices(gift) ? 'G' : 'P',
                showRealPriceInfo: { price: yuan(gift.realPrice) },
                showOriginPriceInfo: { price: yuan(gift.price) },
              }}
              count={chosenUnits([gift])}
              isPlusDisabled={isFull}
              onPlus={() => onAdd(gift)}
              onMinus={() => onMinus(gift)}
            />
          </View>
        ))}
      </ScrollView>
      <ChooseGiftBottomBar isReady={isFull} onClick={onConfirm} />
    </>
  )
}

const styles = StyleSheet.create({
  header: {
    flexGrow: 0,
    alignSelf: 'center',
    width: ypx(343),
    height: ypx(31),
    marginTop: ypx(6),
    overscrollBehavior: 'none',
  },
  chips: { alignItems: 'center', columnGap: ypx(8) },
  chip: {
    height: ypx(23),
    justifyContent: 'center',
    paddingHorizontal: ypx(12),
    borderWidth: ypx(1),
    borderColor: '#F3F3F3',
    borderRadius: ypx(12),
    backgroundColor: '#F3F3F3',
  },
  selected: { borderColor: '#F36164', backgroundColor: '#FFF1F1' },
  type: { fontSize: ypx(12), color: colors.textSoft },
  selectedType: { color: '#FF4647' },
  list: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: ypx(12), paddingTop: ypx(12) },
  third: { alignItems: 'center', width: '33.33%', height: ypx(169) },
})
