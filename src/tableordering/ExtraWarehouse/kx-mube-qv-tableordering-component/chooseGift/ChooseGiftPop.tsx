import { lineOf } from '@table/menu/cartLine'
import { chooseGiftUtils } from '@table/menu/chooseGift'
import { hasChoices } from '@table/menu/forcedCondiments'
import { giftsOf } from '@table/menu/giftOffers'
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { beanFn } from '@table/state/menu/beanFn'
import { type ChosenGiftOffer, menuActions } from '@table/state/menu/slice'
import { changeCart, isChoiceOver } from '@table/state/orders/cart'
import type { TableMenuItem } from '@table/wire/menuItem'
import type { ChosenFood } from '@tableKit/singlePage/chosenFood'
import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { layoutService } from '@/common/base-core/layoutService'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { chosenUnits, type GiftProduct, isOfType, openedGift, typesOf } from './giftProducts'
import { ChooseGiftCouponList } from './parts/ChooseGiftCouponList'
import { ChooseGiftHome } from './parts/ChooseGiftHome'
import { ChooseGiftProductList, ChooseGiftProductListHeader } from './parts/ChooseGiftProductList'

const { HOME_TYPE, PRODUCT_LIST_TYPE, COUPON_LIST_TYPE, BACK_HEADER_TYPE, CLOSE_HEADER_TYPE } =
  chooseGiftUtils

/** As the order marks the two dishes of a pair. */
const BOUGHT = 2
const GIVEN = 1

type MadeFood = TableMenuItem & Partial<Pick<ChosenFood, 'condimentItems' | 'specialRequirement'>>

const pairLine = (food: MadeFood, promotionCode: string, discountRelFlag: number) => ({
  ...lineOf(food, {
    quantity: food.quantity ?? 1,
    ...(food.condimentItems && { condimentItems: food.condimentItems }),
    ...(food.specialRequirement && { specialRequirement: food.specialRequirement }),
  }),
  promotionCode,
  discountRelFlag,
})

interface ChooseGiftPopProps {
  offer: ChosenGiftOffer
  onClose(): void
}

/** One dish is bought, and another given: the diner picks it here. It slides in when it is mounted. */
export function ChooseGiftPop({ offer, onClose }: ChooseGiftPopProps) {
  const { food, promotion, buyAlone, fingerPoint } = offer
  const layer = useRef<SlideUpLayerHandle>(null)
  useEffect(() => layer.current?.openAction(), [])
  const close = () => layer.current?.closeAction()

  const [gifts, setGifts] = useState<GiftProduct[]>(() => giftsOf(promotion))
  const [view, setView] = useState<string>(HOME_TYPE)
  const [{ types, typesId }] = useState(() => typesOf(gifts))
  const [currentType, setCurrentType] = useState<string>()
  const headerType = view === HOME_TYPE ? CLOSE_HEADER_TYPE : BACK_HEADER_TYPE
  useBackAction(headerType === BACK_HEADER_TYPE, () => setView(HOME_TYPE))

  const select = (gift: GiftProduct, selectedItems: ChosenFood[]) =>
    setGifts((before) =>
      before.map((each) => (each.linkId === gift.linkId ? { ...each, selectedItems } : each)),
    )
  function addGift(gift: GiftProduct) {
    if (!hasChoices(gift)) return select(gift, [{ ...gift, quantity: 1 }])
    const onConfirm = (chosen: TableMenuItem) => select(gift, [{ ...chosen, quantity: 1 }])
    store.dispatch(menuActions.showSingleToast({ ...openedGift(gift, typesId, currentType), onConfirm }))
  }

  const addCart = useOneAtATime(async (given: MadeFood[]) => {
    const quantity = food.quantity ?? 1
    const lines = given.map((gift) => pairLine({ ...gift, quantity }, promotion.code, GIVEN))
    const reply = await changeCart([pairLine(food, promotion.code, BOUGHT), ...lines])
    if (reply.code === 0) beanFn(food, fingerPoint)
    if (isChoiceOver(reply)) close()
  })
  const buyOne = useOneAtATime(async () => {
    if (await buyAlone()) beanFn(food, fingerPoint)
    close()
  })
  function confirm() {
    const chosen = gifts.flatMap(({ selectedItems = [] }) => selectedItems)
    if (chosen.length === 0) return layoutService.toast('请选择1件赠品')
    return addCart(chosen)
  }

  const dish = { name: getSingleShowName(food), picture: getMenuItemImageS(food) }
  const [onlyGift, ...others] = gifts
  const leavesNoChoice = onlyGift && others.length === 0 && !hasChoices(onlyGift)
  return (
    <SlideUpLayer ref={layer} onClose={onClose}>
      <View style={styles.box}>
        <View style={styles.header}>
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {view === HOME_TYPE ? (promotion.couponTitleCn ?? promotion.name) : '选择赠品'}
          </Text>
          {headerType === BACK_HEADER_TYPE ? (
            <Pressable role="button" aria-label="返回" style={styles.back} onPress={() => setView(HOME_TYPE)}>
              <QVIcon type="arrow-left" size={48} color="#333" />
            </Pressable>
          ) : (
            <Pressable role="button" aria-label="关闭" style={styles.close} onPress={close}>
              <QVIcon type="close" size={48} color={colors.textFaint} />
            </Pressable>
          )}
        </View>
        {view === HOME_TYPE && (
          <ChooseGiftHome
            dish={dish}
            options={[
              {
                title: '买一送一',
                subtitle: `再选1种，免费赠送${food.quantity ?? 1}件`,
                picture: getMenuItemImageS(onlyGift ?? food),
                onPress: () => setView(leavesNoChoice ? COUPON_LIST_TYPE : PRODUCT_LIST_TYPE),
              },
              {
                title: `只要${food.quantity ?? 1}件`,
                subtitle: '不参加活动',
                picture: dish.picture,
                onPress: buyOne,
              },
            ]}
          />
        )}
        {view === COUPON_LIST_TYPE && (
          <ChooseGiftCouponList couponList={[food, onlyGift]} onAddCart={([, gift]) => addCart([gift])} />
        )}
        {view === PRODUCT_LIST_TYPE && (
          <>
            {types.length > 0 && (
              <ChooseGiftProductListHeader
                types={types}
                currentProductType={currentType}
                setCurrentProductType={setCurrentType}
              />
            )}
            <ChooseGiftProductList
              gifts={gifts.filter((gift) => isOfType(gift, typesId, currentType))}
              isFull={chosenUnits(gifts) > 0}
              hasChoices={hasChoices}
              onAdd={addGift}
              onMinus={(gift) => select(gift, [])}
              onConfirm={confirm}
            />
          </>
        )}
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  // Whoever looks at the list is to see the menu above it.
  box: {
    height: 440,
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  header: { height: ypx(44), alignItems: 'center', justifyContent: 'center' },
  title: { maxWidth: ypx(260), fontSize: ypx(16), fontWeight: '500', color: '#333' },
  back: { position: 'absolute', left: ypx(8), padding: ypx(8) },
  close: { position: 'absolute', right: ypx(8), padding: ypx(8) },
})
