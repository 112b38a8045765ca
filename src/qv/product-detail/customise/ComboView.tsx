import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { PRIME_CARDS } from '@/qv/common-components/common/commonComponentsConstants'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { getProdDetail } from '@/qv/product-detail/sheet/detailContent'
import { DetailSection } from '@/qv/product-detail/sheet/ProductDetailContent'
import {
  CHOICE_FOOTER,
  ProductPicture,
  ProductSheet,
  tellPlace,
} from '@/qv/product-detail/sheet/ProductSheet'
import { labelOf } from '@/qv/product-detail/sheet/productEvents'
import { TitleTabs } from '@/qv/product-detail/sheet/TitleTabs'
import { type ComboState, shownPortion } from './comboState'
import {
  getType,
  longPicloggerParams,
  mealUniqueId,
  pictureExposures,
  productParams,
  trackBack,
} from './comboTracking'
import { ComboFooter } from './parts/ComboFooter'
import { ComboRoundList } from './parts/ComboRoundList'
import { PortionChips } from './parts/PortionChips'
import { useCombo } from './useCombo'

/** The sheet in which the customer says how a product is to be made. */
export function ComboView({ start, onClose }: { start: ComboState; onClose: () => void }) {
  const combo = useCombo(start)
  const { state, tabIndex } = combo
  const { product, params } = state
  const [variant] = shownPortion(state).lines
  const details = getProdDetail(product, variant)
  const exposures = pictureExposures(state, tabIndex)
  const wide = variant.imgUrlY ?? product.imgUrlY

  const header = (
    <View style={styles.header}>
      <TitleTabs
        params={productParams(state)}
        selected={tabIndex}
        hasDetails={Boolean(details)}
        onChange={combo.setTabIndex}
      />
      <PortionChips count={state.portions.length} chosen={state.shownIndex} onChoose={combo.onClickPortion} />
    </View>
  )
  return (
    <ProductSheet
      layer={combo.layer}
      title={product.nameCn}
      long_image={wide}
      product={labelOf(product)}
      getType={getType(state)}
      uniqueId={mealUniqueId()}
      bottomPosition={CHOICE_FOOTER}
      changeRoundListIndex={(index) => combo.setTabIndex(details ? index : 0)}
      renderStickyHeader={() => header}
      renderBottom={<ComboFooter combo={combo} />}
      isDone={combo.isDone}
      onClose={() => {
        trackBack(state)
        onClose()
      }}
    >
      <ExView expInfo={exposures.area} repeatableWithInfoChanged>
        <ExView expInfo={exposures.picture}>
          <ProductPicture wide={wide} square={variant.imgUrlS ?? product.imgUrlS} />
        </ExView>
      </ExView>
      <View onLayout={tellPlace('combo_title')}>{header}</View>
      {params.noLogin && Number(product.primeLabelPrice) > 0 && (
        <Text style={styles.cardTip} onLayout={tellPlace('prime_tips', rpx(8))}>
          {`温馨提示：登录用户凭${product.primeBtnName || PRIME_CARDS.OLD}可享受权益菜优惠`}
        </Text>
      )}
      <View style={styles.selection} onLayout={tellPlace('selection')}>
        <ComboRoundList state={state} onItemSelect={combo.onItemSelect} />
      </View>
      {details && (
        <DetailSection
          data={details}
          longPicloggerParams={(index, count) => longPicloggerParams(state, index, count)}
        />
      )}
    </ProductSheet>
  )
}

const styles = StyleSheet.create({
  header: { backgroundColor: colors.surface },
  cardTip: {
    marginBottom: rpx(8),
    paddingVertical: rpx(12),
    paddingHorizontal: rpx(24),
    backgroundColor: '#FFF6E8',
    fontSize: rpx(24),
    color: '#5A2800',
  },
  selection: { paddingBottom: rpx(32) },
})
