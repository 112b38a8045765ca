/*
 * Draws the bottom of the sheet: the choice in words, the copies box and one action button. Price,
 * limits and selection come from page, and the button either confirms the choice or, when
 * useRestock supplies a view model for the variant, handles the arrival reminder. Offers and
 * edited lines hide the copies box, which also changes the button's title.
 */
import { getSingleShowName } from '@table/menu/names'
import { unfinishedGroup } from '@tableKit/singlePage/choices'
import type { SingleState } from '@tableKit/singlePage/singleState'
import { isOnSale } from '@tableKit/singlePage/specFood'
import { reminderEvents } from '@tableKit/singlePage/tracking'
import type { SinglePageControl } from '@tableKit/singlePage/useSinglePage'
import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import type { ArrivalReminderAdapter } from '@/qv/ordering-shared/arrival-reminder/reminders'
import type { ReminderViewModel } from '@/qv/ordering-shared/arrival-reminder/viewModel'
import { useRestock } from '@/qv/product-detail/customise/useRestock'
import { CopiesBox } from '@/qv/product-detail/sheet/CopiesBox'
import { FooterActionButton } from '@/qv/product-detail/sheet/FooterActionButton'
import { FooterDes } from './FooterDes'

interface SingleFooterProps {
  page: SinglePageControl
  reminders?: ArrivalReminderAdapter
}

/** The choice in words, the number of copies, and the button: to take it, or to hear when it is back. */
export function SingleFooter({ page, reminders }: SingleFooterProps) {
  const { state, price, least, most } = page
  const { group, food, groups, selection, quantity } = state
  const isSoldOut = food.operateType === 1
  // Memoised so that useRestock gets the same object until the food changes, not a new one at each
  // render.
  const variant = useMemo(
    () => ({ linkId: food.linkId, nameCn: getSingleShowName(food), isSoldOut }),
    [food, isSoldOut],
  )
  const restock = useRestock(reminders, variant)
  // This only picks the button's look: a grey button still calls page.confirm.
  const isReady = isOnSale(food) && !unfinishedGroup(selection, groups)
  // One is taken for an offer, and an edited line keeps its number.
  const hasCopies = !group.onConfirm && !group.source && !group.isBuyOneGiveOne
  // 490 fen becomes 4.9; 0 and undefined pass through unchanged, so a missing struck price stays
  // missing.
  const inYuan = (fen?: number) => fen && fen / 100
  // The upper limit is never below the lower: least 2 with most 1 gives 2 for both.
  return (
    <View style={styles.footer}>
      {!group.isBuyOneGiveOne && <FooterDes page={page} />}
      <View style={styles.actions}>
        {hasCopies && (
          <CopiesBox
            count={quantity}
            minLimit={least}
            maxLimit={Math.max(most, least)}
            plusDisable={!isOnSale(food)}
            minusDisable={!isOnSale(food)}
            onPlus={() => page.changeQuantity('add')}
            onMinus={() => page.changeQuantity('sub')}
          />
        )}
        {restock?.viewModel ? (
          <RestockButton state={state} viewModel={restock.viewModel} press={restock.press} />
        ) : (
          <FooterActionButton
            title={isSoldOut ? '补货中' : hasCopies ? '加入购物车' : '选好了'}
            price={isSoldOut ? undefined : { amount: inYuan(price.paid) ?? 0, struck: inYuan(price.struck) }}
            look={isReady ? (price.isWithCard ? 'member' : 'primary') : 'grey'}
            onPress={page.confirm}
          />
        )}
      </View>
      <SafeArea />
    </View>
  )
}

interface RestockButtonProps {
  state: SingleState
  viewModel: ReminderViewModel
  press(): void
}

function RestockButton({ state, viewModel, press }: RestockButtonProps) {
  // Both tracking events are built for the current subscription state.
  const { seen, pressed } = reminderEvents(state, viewModel.subscribed)
  return (
    <FooterActionButton
      title={viewModel.buttonText}
      look="primary"
      exposure={seen}
      onPress={() => {
        // A disabled reminder neither tracks nor acts. The press is tracked only when not yet
        // subscribed, and before press() runs.
        if (viewModel.disabled) return
        if (!viewModel.subscribed) pressed()
        press()
      }}
    />
  )
}

const styles = StyleSheet.create({
  footer: { backgroundColor: colors.surface },
  actions: { flexDirection: 'row', alignItems: 'center', height: rpx(138), paddingHorizontal: rpx(24) },
})
