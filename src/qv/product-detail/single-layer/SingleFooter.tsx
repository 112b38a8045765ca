import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { PRIME_CARDS } from '@/qv/common-components/common/commonComponentsConstants'
import type { ProductDetail } from '@/qv/product-detail/model/records'
import { CopiesBox } from '@/qv/product-detail/sheet/CopiesBox'
import { FooterActionButton } from '@/qv/product-detail/sheet/FooterActionButton'
import type { SingleParams } from '@/qv/product-detail/state/openParams'
import { componentsData } from '@/qv/product-detail/state/slice'
import { hasLongAmount, limitsOf, singleTotals } from './singleTotals'

interface SingleFooterProps {
  product: ProductDetail
  params: SingleParams
  /** Off: one piece is taken, as of a trade-up offer or for a set meal. */
  hasStepper: boolean
  onPress: (choice: { buyWithCard: boolean; quantity: number }) => void
}

function getBtnTitle({ isSoldOut, isCanDirectAdd }: ProductDetail, btnTitle?: string) {
  if (isSoldOut) return '补货中'
  return btnTitle || (isCanDirectAdd ? '加入购物车' : '去选购')
}

export function SingleFooter({ product, params, hasStepper, onPress }: SingleFooterProps) {
  const { least, most } = limitsOf(product, params.preDetailInfo?.selectedQty)
  const [quantity, setQuantity] = useState(least)
  const { regular, member } = singleTotals(product, quantity, componentsData().superMeal.superPromotion)
  const isSplit = Boolean(regular && member)
  const isRefused = product.isSoldOut || params.plusDisabled
  const title = getBtnTitle(product, params.btnTitle)
  const both = { note: least > 1 ? `${least}份起购` : undefined, smallDigits: hasLongAmount(regular, member) }
  const onPlusDisable = () => {
    if (params.plusDisabled || quantity === most) layoutService.toast('餐品已加购到最大份数')
  }
  return (
    <View style={styles.footer}>
      {hasStepper && (
        <CopiesBox
          hasLabel={!isSplit}
          count={quantity}
          minLimit={least}
          maxLimit={most}
          plusDisable={isRefused}
          onPlus={() => setQuantity(quantity + 1)}
          onMinus={() => setQuantity(quantity - 1)}
          plusDisableClick={onPlusDisable}
        />
      )}
      {(regular || !member) && (
        <FooterActionButton
          {...both}
          title={title}
          price={product.isPresence ? undefined : regular}
          look={isRefused ? 'grey' : 'primary'}
          half={isSplit ? 'left' : undefined}
          onPress={() => onPress({ buyWithCard: false, quantity })}
        />
      )}
      {member && (
        <FooterActionButton
          {...both}
          title={isSplit ? `${product.primeBtnName || PRIME_CARDS.OLD}专享` : title}
          price={product.isPresence ? undefined : member}
          look={isRefused ? 'memberGrey' : 'member'}
          half={isSplit ? 'right' : undefined}
          onPress={() => onPress({ buyWithCard: [1, 2].includes(product.primeLabelType ?? 0), quantity })}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: rpx(24),
    paddingBottom: rpx(48),
    paddingHorizontal: rpx(24),
    backgroundImage: `linear-gradient(#fff0, #ffffffe6 ${rpx(37)}px, #fff ${rpx(61)}px)`,
  },
})
