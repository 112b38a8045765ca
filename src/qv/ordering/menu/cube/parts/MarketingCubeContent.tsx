/*
 * Chooses what fills the cube from the runtime's view and card. Banners take the canvas as it is;
 * the other two views share ProductWindow and differ in title, ground and extras. A card brings
 * its logo and a link to the member tab.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { onPrimeViewAll } from '@/qv/ordering/menu/cube/cubeActions'
import { type MarketingCubeData, toText } from '@/qv/ordering/menu/cube/cubeRecord'
import {
  getPrimeTitleIcon,
  MARKETING_CUBE_VIEW,
  type MarketingCubeRuntime,
} from '@/qv/ordering/menu/cube/runtime'
import { CubeBanners } from './CubeBanners'
import { ProductWindow } from './ProductWindow'
import DEFAULT_PRIME_BACKGROUND from './primeGround.svg'
import DEFAULT_PRODUCT_WINDOW_BACKGROUND from './productGround.svg'

interface MarketingCubeContentProps {
  marketingCubeData: MarketingCubeData
  runtime: MarketingCubeRuntime
  /** So much of the top lies behind the navigation bar, in screen points. */
  titleHeight: number
}

/**
 * The same colour as the card title in ProductWindow, so title and link match.
 */
const BRONZE = '#783000'

export function MarketingCubeContent({ marketingCubeData, runtime, titleHeight }: MarketingCubeContentProps) {
  const { view, products, card } = runtime
  // Banners run up behind the navigation bar, so they don't need titleHeight.
  if (view === MARKETING_CUBE_VIEW.BANNER) return <CubeBanners list={marketingCubeData.bannerList} />
  const frame = { products, titleHeight }
  // Without a card the window shows plain products. A configured title that is missing, or neither
  // text nor number, gives way to the default.
  if (!card) {
    const title = toText(marketingCubeData.operationConfig.title) || '人气必点'
    return (
      <ProductWindow {...frame} variant="product" title={title} ground={DEFAULT_PRODUCT_WINDOW_BACKGROUND} />
    )
  }
  // May be absent. The double negation then yields false, which draws nothing, where an empty
  // string directly inside a View would be an error. A card without a member type name is titled
  // 会员专享价.
  const logo = getPrimeTitleIcon(card)
  return (
    <ProductWindow
      {...frame}
      variant="prime"
      title={`${toText(card.primeMemberTypeName) || '会员'}专享价`}
      ground={DEFAULT_PRIME_BACKGROUND}
      icon={
        !!logo && <QVNetImage src={DataControl.combineImageUrl(logo)} mode="aspectFit" style={styles.logo} />
      }
      link={
        <Pressable role="button" style={styles.link} onPress={() => onPrimeViewAll()}>
          <Text style={styles.linkText}>查看全部</Text>
          <QVIcon type="arrow-right" size={26} color={BRONZE} />
        </Pressable>
      }
    />
  )
}

const styles = StyleSheet.create({
  logo: { width: rpx(56), height: rpx(36) },
  link: { flexDirection: 'row', alignItems: 'center' },
  linkText: { fontSize: rpx(24), color: BRONZE },
})
