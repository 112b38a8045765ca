import { memo, type ReactNode, useCallback, useMemo } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, Text, View } from 'react-native'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openPath, withQuery } from '@/common/marketing/jumpLinks'
import type { RouterParams } from '@/common/marketing/routerParams'
import { RefreshButton, StorePlaceholder } from '@/common/storesModules/components/StorePlaceholder'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { CouponCenter } from './blocks/CouponCenter'
import { EntWechatAd } from './blocks/EntWechatAd'
import { FullWidth } from './blocks/FullWidth'
import { HorizontalBarNew } from './blocks/HorizontalBarNew'
import { HorizontalGridNew } from './blocks/HorizontalGridNew'
import { MarketingBlockA } from './blocks/MarketingBlockA'
import { MarketingBlockNewB } from './blocks/MarketingBlockNewB'
import { MarketingBlockNewC } from './blocks/MarketingBlockNewC'
import { SlideShow } from './blocks/SlideShow'
import { Title } from './blocks/Title'
import { TopLocation } from './blocks/TopLocation'
import { ex_config } from './config'
import { isGroup, picturesOf, processAd2Data } from './content'
import { PortalContext, PortalControl } from './PortalControl'
import { loadScene } from './scene'
import type { BlockValue, PortalItem, SceneData } from './wire'

const menu = 'qvapplinkurl://t1/qv_mube_newinfra/@/qv/ordering/menu/menu?label=takeout'

/** The blocks that are made of pictures, by the position of their items. */
const pictureBlocks: Record<string, ((props: { items: PortalItem[] }) => ReactNode) | undefined> = {
  slideshow: SlideShow,
  fullWidthPicture: FullWidth,
  marketingBlockB: MarketingBlockNewB,
  marketingBlockC: MarketingBlockNewC,
  horizontalGrid: HorizontalGridNew,
  horizontalBar: HorizontalBarNew,
}

/** The others stand for themselves. */
const otherBlocks: Record<string, ((props: { item: PortalItem }) => ReactNode) | undefined> = {
  title: ({ item }) => <Title data={item} />,
  entWechatAd: EntWechatAd,
  topLocation: TopLocation,
  couponCenter: CouponCenter,
}

/** A heading alone leads nowhere. */
const isUseful = (block: BlockValue) => {
  const position = [block].flat()[0]?.positionType ?? ''
  return position !== 'title' && (position in otherBlocks || picturesOf(block).length > 0)
}

const reports: Record<string, (typeof ex_config)[keyof typeof ex_config] | undefined> = ex_config

function Block({ block }: { block: BlockValue }) {
  const shown = picturesOf(block)
  if (isGroup(block))
    return shown.length === 0 ? null : (
      <ExView expInfo={ex_config.marketingBlockA}>
        <MarketingBlockA group={block} />
      </ExView>
    )
  const items = [block].flat().filter(Boolean)
  const position = items[0]?.positionType ?? ''
  const Other = otherBlocks[position]
  if (Other) return <Other item={items[0]} />
  const Pictures = pictureBlocks[position]
  if (!Pictures || shown.length === 0) return null
  return (
    <ExView expInfo={reports[position]}>
      <Pictures items={shown} />
    </ExView>
  )
}

interface StorePortalMainProps {
  params: RouterParams
  /** What the scanned code stands for could not be asked: this asks again. */
  onAskAgain?(): void
}

/** The column of blocks that the code's scene has for this store. */
export const StorePortalMain = memo(function StorePortalMain({ params, onAskAgain }: StorePortalMainProps) {
  const portal = useMemo(() => new PortalControl(params), [params])
  const { sceneKey } = params
  const load = useCallback(
    async () => processAd2Data((await loadScene<SceneData>(sceneKey)) ?? {}),
    [sceneKey],
  )
  const { state, value: blocks = [], retry } = useAnswer(load)

  function content() {
    const drawn = blocks.map((block, index) => <Block key={index} block={block} />)
    if (blocks.some(isUseful))
      return (
        <>
          {drawn}
          <Text style={styles.tip}>图片仅供参考，以餐厅实际供应为准</Text>
        </>
      )
    if (state === 'waiting') return <ActivityIndicator color={colors.brand} style={styles.wait} />
    const isFailed = state === 'failed' || onAskAgain
    const order = () => openPath(withQuery(menu, { storeCode: params.storeCode }))
    return (
      <>
        <TopLocation />
        {drawn}
        <View style={styles.note}>
          {isFailed ? (
            <LoadFailed
              text="餐厅的内容没有加载出来"
              other={{ title: '去点餐', onPress: order }}
              onRetry={onAskAgain ?? retry}
            />
          ) : (
            <StorePlaceholder img="nothing" desc={'这个二维码暂时没有内容\n仍然可以在餐厅点餐'}>
              <RefreshButton title="去点餐" onPress={order} />
            </StorePlaceholder>
          )}
        </View>
      </>
    )
  }

  return (
    <PortalContext value={portal}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        style={styles.scroll}
        contentContainerStyle={styles.column}
      >
        {content()}
        <View style={styles.end} />
      </ScrollView>
    </PortalContext>
  )
})

const styles = StyleSheet.create({
  scroll: { flex: 1 },
  column: { alignItems: 'center', gap: ypx(12), paddingTop: ypx(12) },
  wait: { height: ypx(240) },
  tip: { textAlign: 'center', fontSize: ypx(12), lineHeight: ypx(18), color: colors.textFaint },
  note: { width: '100%' },
  end: { height: ypx(44) },
})
