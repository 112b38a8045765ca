import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { PRIME_CARDS } from '@/qv/common-components/common/commonComponentsConstants'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { getYellowTipText } from '@/qv/product-detail/customise/buildPortion'
import {
  type ComboState,
  getMinQuantityBySelectProduct,
  isEdit,
  isFavourite,
  shownPortion,
} from '@/qv/product-detail/customise/comboState'
import { buildArrivalReminderTrackingInfo, mealUniqueId } from '@/qv/product-detail/customise/comboTracking'
import { canConfirm, getterDisplayedPrices } from '@/qv/product-detail/customise/confirm'
import { copiesLeft, hasMemberPrice } from '@/qv/product-detail/customise/prices'
import type { Combo } from '@/qv/product-detail/customise/useCombo'
import { type Restock, useRestock } from '@/qv/product-detail/customise/useRestock'
import { CopiesBox } from '@/qv/product-detail/sheet/CopiesBox'
import { FavouriteLine } from '@/qv/product-detail/sheet/FavouriteLine'
import { FooterActionButton } from '@/qv/product-detail/sheet/FooterActionButton'
import { exposureOf, labelOf, trackClick } from '@/qv/product-detail/sheet/productEvents'

export function ComboFooter({ combo }: { combo: Combo }) {
  const { state } = combo
  const restock = useRestock(state.params.arrivalReminderAdapter, shownPortion(state).lines[0])
  return (
    <View style={styles.footer}>
      <FavouriteLine
        text={getYellowTipText(shownPortion(state).lines)}
        remembered={isFavourite(state) ? 'this' : state.favourite && 'other'}
        onCollectClick={combo.onCollectClick}
      />
      <View style={styles.actions}>
        {restock ? <RestockActions state={state} {...restock} /> : <AddActions {...combo} />}
      </View>
      <SafeArea />
    </View>
  )
}

function RestockActions({ state, viewModel, press }: Restock & { state: ComboState }) {
  const tracked = viewModel && buildArrivalReminderTrackingInfo(state, viewModel)
  return (
    <>
      <CopiesBox count={state.comboCount} plusDisable minusDisable />
      {tracked && (
        <FooterActionButton
          title={viewModel.buttonText}
          look="primary"
          exposure={exposureOf(...tracked)}
          onPress={() => {
            if (viewModel.disabled) return
            if (!viewModel.subscribed) trackClick(...tracked)
            press()
          }}
        />
      )}
    </>
  )
}

function AddActions({ state, onButtonConfirm, onCountChange }: Combo) {
  const { params, product, comboCount } = state
  const [variant] = shownPortion(state).lines
  const { main, regular } = getterDisplayedPrices(state)
  const isReady = canConfirm(state)
  const look = isReady ? 'primary' : 'grey'
  const confirm =
    ({ isZun = false, needPushCard = false, usePrimeCard = false } = {}) =>
    () =>
      onButtonConfirm({ isZun, needPushCard, usePrimeCard })
  if (params.multipleCopiesAreNotSupported)
    return <FooterActionButton title="选好了" price={main} look={look} onPress={confirm()} />

  const isZun = hasMemberPrice(variant)
  const isVisitor = Boolean(params.noLogin) && isZun
  const lacksCard = isVisitor || [1, 2].includes(variant.primeLabelType ?? 0)
  // The card is offered along only to a member for whom it makes this product no dearer.
  const isSplit = lacksCard && isZun && !isVisitor && (regular?.amount ?? 0) >= (main?.amount ?? 0)
  const title = params.isSetMeal ? '选好了' : '加入购物车'
  const seen = { product: labelOf(product), uniqueid: mealUniqueId() }
  return (
    <>
      {!isEdit(params) && (
        <CopiesBox
          hasLabel={!isSplit}
          count={comboCount}
          minLimit={getMinQuantityBySelectProduct(params, variant)}
          maxLimit={copiesLeft(params, product)}
          onPlus={() => onCountChange(comboCount + 1)}
          onMinus={() => onCountChange(comboCount - 1)}
        />
      )}
      {lacksCard ? (
        <FooterActionButton
          title={title}
          price={regular}
          look={look}
          half={isSplit ? 'left' : undefined}
          onPress={confirm({ isZun: isSplit })}
        />
      ) : (
        <FooterActionButton
          title={title}
          price={main}
          look={isReady && isZun && !isEdit(params) ? 'black' : look}
          exposure={params.isSetMeal ? exposureOf('foodnorms_ok', seen) : undefined}
          onPress={confirm({ isZun, usePrimeCard: true })}
        />
      )}
      {isSplit && (
        <FooterActionButton
          title={`${product.primeBtnName || PRIME_CARDS.OLD}专享`}
          price={main}
          look={isReady ? 'member' : 'memberGrey'}
          half="right"
          onPress={confirm({ isZun, needPushCard: true })}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  footer: { backgroundColor: colors.surface },
  actions: {
    flexDirection: 'row',
    alignItems: 'center',
    height: rpx(138),
    paddingHorizontal: rpx(24),
  },
})
