import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { isIPhoneX, rpx } from '@/common/base-core/metrics'
import { isRecord } from '@/common/base-core/utilities/isRecord'
import { NoContent } from '@/common/marketing/NoContent'
import { Together, Unfolding } from '@/platform/components/Unfolding'
import * as blocks from '@/qv/superFanChannel/blocks'
import { isForCity } from '@/qv/superFanChannel/cityGate'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import type { Block, BlockProps, BlockType } from '@/qv/superFanChannel/wire'

/** By the name under which an activity's file asks for it. */
const blockViews: { [Type in BlockType]: ComponentType<BlockProps<Type>> } = blocks

/** The blocks that this version of the app can draw, in their order. */
function drawableBlocks(components: unknown): Block[] {
  const known = (Array.isArray(components) ? components : []).filter(
    (block): block is Block =>
      isRecord(block) && Object.hasOwn(blockViews, String(block.componentType)) && isRecord(block.configObj),
  )
  return known.sort((one, other) => one.sortNo - other.sortNo)
}

/** The activity's blocks. Those of single cities join when the customer's city is known. */
export function MainView() {
  const { activityConfig, currentCityId } = useChannel()
  const drawable = drawableBlocks(activityConfig.components)
  return (
    <View style={styles.column}>
      <Together>
        {drawable.map((data) => {
          if (!isForCity(data.putCityCodes, currentCityId)) return null
          const BlockView = blockViews[data.componentType as BlockType] as ComponentType<{ data: Block }>
          return (
            <Unfolding key={data.componentId}>
              <BlockView data={data} />
            </Unfolding>
          )
        })}
      </Together>
      {drawable.length === 0 && <NoContent emptyDes="活动内容暂时无法显示，请稍后再来" />}
      <View style={{ height: rpx(isIPhoneX ? 100 : 50) }} />
    </View>
  )
}

const styles = StyleSheet.create({ column: { width: rpx(750), alignItems: 'center' } })
