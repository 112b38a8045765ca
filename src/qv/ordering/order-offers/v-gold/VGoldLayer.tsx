/*
 * Lists the V-gold options of the order and lets the user use one, drop it or exchange one for a
 * packet. The options and the balance come from the store, and so does the code in use, so a card
 * is marked by what the cart holds and not by what was pressed. A press goes through `choose`. An
 * exchange is finished in a second step, `showDrawn`, once the card reports the end of its
 * animation. Both close the sheet only when an option has come into use.
 */
import type { RefObject } from 'react'
import { Image, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { HelpIcon } from '@/qv/common-components/advanced/HelpIcon'
import { look } from '@/qv/common-components/business/bill/look'
import { OfferSheet, SheetFooter } from '@/qv/common-components/business/bill/OfferSheet'
import { VGoldOptionCard } from '@/qv/common-components/business/bill/VGoldOptionCard'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import type { SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import vGold from '@/qv/ordering/ordering/pictures/vGold.svg'
import { getVGoldRedPacketReward } from '@/qv/ordering/state/cart/offerActions'
import type { VGoldOption } from '@/qv/ordering/state/cart/vGold'
import { type Fly, onExchangeAnimateEnd, onToggleVGold } from './vGoldChoice'

interface VGoldLayerProps {
  /**
   * A ref object and not a callback ref, because this component also closes the sheet through it.
   */
  ref: RefObject<SlideUpLayerHandle | null>
  fly: Fly
  onShowRules(): void
}

const ground = '#F5F5F5'

/** The ways to pay a part of the order with V-gold; one of them can be in use. */
export function VGoldLayer({ ref, fly, onShowRules }: VGoldLayerProps) {
  const { balance = 0, vGoldList } = useAppSelector((state) => state.cart_data.vGoldInfo)
  // Undefined while no V-gold promotion is in the cart. Only the first one is looked at.
  const inUse = useAppSelector((state) => state.cart_data.promotionItemsInfo.vGoldPromotions[0]?.vGoldCode)
  const close = () => ref.current?.closeAction()

  // The order of the branches matters: an option that still has to be exchanged is never toggled.
  // An option in use is taken off by a call without arguments, and the sheet stays open. A new one
  // is applied with the flight, and the sheet stays open if that fails, so the user can choose
  // again.
  const choose = useOneAtATime(async (option: VGoldOption, index: number) => {
    if (option.isUnExchange) await store.dispatch(getVGoldRedPacketReward(option, index))
    else if (option.code === inUse) await onToggleVGold()
    else if (await onToggleVGold(option, fly)) close()
  })

  // Runs when a card's animation ends and stops if the card carries no drawn packet. It also stops
  // if the packet was not put to use: no next list is waiting, it is not the best offer, or the
  // update failed. The flight is started here, after closing, because `onExchangeAnimateEnd`
  // applies the packet without one.
  async function showDrawn({ formattedItem }: VGoldOption) {
    if (!formattedItem || !(await onExchangeAnimateEnd(formattedItem))) return
    close()
    fly()
  }

  return (
    <OfferSheet ref={ref} name="V金抵扣" style={styles.sheet}>
      <QVTitleView title="V金抵扣" height={104} handleRight={close} />
      <View style={[look.row, styles.top]}>
        <Image source={{ uri: vGold }} style={styles.icon} />
        <Text style={styles.balance}>{`我的V金 ${balance}`}</Text>
        <Pressable role="button" style={[look.row, styles.rules]} onPress={onShowRules}>
          <Text style={styles.rulesText}>使用规则</Text>
          <HelpIcon size={24} />
        </Pressable>
      </View>
      <ScrollView
        style={styles.list}
        contentContainerStyle={styles.options}
        showsVerticalScrollIndicator={false}
      >
        {vGoldList.map((option, index) => (
          <VGoldOptionCard
            key={option.keyIndex}
            option={option}
            isInUse={option.code === inUse}
            onPress={() => choose(option, index)}
            onAnimateEnd={() => showDrawn(option)}
          />
        ))}
      </ScrollView>
      <SheetFooter ground={ground}>
        <QVButton title="确定" style={look.wideButton} onClick={close} />
      </SheetFooter>
    </OfferSheet>
  )
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: ground },
  top: { height: rpx(64), marginBottom: rpx(8), gap: rpx(8), paddingHorizontal: rpx(24) },
  icon: { width: rpx(32), height: rpx(32) },
  balance: { flex: 1, fontSize: rpx(28), fontWeight: '500', color: '#404040' },
  rules: { alignSelf: 'stretch', gap: rpx(4) },
  rulesText: { fontSize: rpx(22), color: colors.textFaint },
  list: { flexGrow: 0, maxHeight: rpx(1030) },
  options: { paddingHorizontal: rpx(24), paddingBottom: rpx(188) },
})
