/*
 * Splits one block into a left and a right CouponBlock, told apart by areaType and areaIndex.
 */
import { StyleSheet, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { CouponBlock } from '@/qv/superFanChannel/coupon/CouponBlock'
import type { BlockProps } from '@/qv/superFanChannel/wire'

/** Two coupons side by side, each with a claim of its own. */
export function MultiCoupon({ data }: BlockProps<'MultiCoupon'>) {
  const { left, right, featurePerson } = data.configObj
  // Both halves keep the block's other fields, componentId among them, so the area fields alone
  // tell them apart.
  const halves = [
    { areaType: 'LEFT', areaIndex: 1, config: left },
    { areaType: 'RIGHT', areaIndex: 2, config: right },
  ] as const
  // A half without a config is left out. The shared featurePerson comes first in the spread, so
  // one in the half's own config wins.
  return (
    <View style={styles.row}>
      {halves.map(
        ({ config, ...area }) =>
          config && (
            <CouponBlock
              key={area.areaType}
              item={{ ...data, ...area, configObj: { featurePerson, ...config } }}
              width={351}
              buttonWidth={252}
              buttonBottom={30}
              pale
            />
          ),
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { width: rpx(702), flexDirection: 'row', justifyContent: 'center' },
})
