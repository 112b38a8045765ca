/*
 * Shows an offer with a countdown, first to its start and then to its end, and draws nothing once
 * the end is over. Two useTimeLeft hooks feed one bar, and the one in charge is picked anew on
 * each render. A tap opens the offer's link with the store code and source from the route,
 * provided that isNeedVerify does not hold it back. The tap works before the start as well, since
 * the handler does not look at the time.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useTimeLeft } from '@/common/base-core/hooks/useTimeLeft'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import { isNeedVerify } from '@/qv/superFanChannel/membership'
import type { BlockProps } from '@/qv/superFanChannel/wire'

/** An offer that begins or ends soon, and goes when its time is over. */
export function TimeLimited({ data }: BlockProps<'TimeLimited'>) {
  // Defaults stand in for fields that are left out, so both hooks below get a number.
  const { title = '限时优惠', imgUrl, startTime = 0, endTime = 0, jumpLinkObj } = data.configObj
  const { cid, routerParams, userInfo, verifyInfo } = useChannel()
  // Both countdowns run all the time, as hooks cannot be called on a condition; the choice between
  // them is made on their results.
  const toStart = useTimeLeft(startTime)
  const toEnd = useTimeLeft(endTime)
  const open = useOneAtATime(async () => {
    // Without a link the tap ends before isNeedVerify is asked, so it cannot lead into a
    // verification for nothing.
    if (!jumpLinkObj || (await isNeedVerify(data, verifyInfo, userInfo, cid))) return
    const { storeCode, utm_source } = routerParams
    await openJumpLink(jumpLinkObj, undefined, { storeCode, utm_source })
  })
  // As long as the start is not over, toStart gives the days and clock; after that toEnd does.
  const isAhead = !toStart.isOver
  const { days, clock, isOver } = isAhead ? toStart : toEnd
  // True only for the end: while isAhead holds, the start is by definition not over. An offer
  // whose start is still to come is therefore shown whatever its end says.
  if (isOver) return null
  return (
    <Pressable
      style={styles.block}
      accessibilityRole={jumpLinkObj && 'button'}
      accessibilityLabel={title}
      onPress={open}
    >
      <NetworkImage
        src={imgUrl}
        mode="widthFix"
        needDefaultImage={false}
        proportion={imgUrl ? 702 / 320 : undefined}
        style={styles.picture}
      />
      <View style={styles.bar}>
        <FlashIcon />
        <Text numberOfLines={1} style={styles.title}>
          {title}
        </Text>
        <Text style={styles.words}>
          {isAhead ? '距开始' : '距结束'}
          {days > 0 && ` ${days}天`}
        </Text>
        {clock.map((part, index) => (
          <View key={index} style={styles.part}>
            {index > 0 && <Text style={styles.separator}>:</Text>}
            <Text style={styles.digits}>{part}</Text>
          </View>
        ))}
      </View>
    </Pressable>
  )
}

/**
 * A text in a round badge, so no picture has to be loaded for it.
 */
const FlashIcon = () => (
  <View style={styles.flash}>
    <Text style={styles.flashText}>抢</Text>
  </View>
)

/**
 * The bar is 662 wide, which leaves 20 at either side of the 702 block, and its radius of 32 is
 * half its height, for round ends. The title takes the space left over and is cut to one line, so
 * the countdown keeps its room. Digits have a minimum width, which keeps the bar from shifting as
 * they change.
 */
const styles = StyleSheet.create({
  block: {
    width: rpx(702),
    alignItems: 'center',
    paddingBottom: rpx(20),
    overflow: 'hidden',
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  picture: { width: rpx(702) },
  bar: {
    width: rpx(662),
    height: rpx(64),
    marginTop: rpx(20),
    paddingHorizontal: rpx(20),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: rpx(32),
    backgroundColor: colors.brandPale,
  },
  flash: {
    width: rpx(36),
    height: rpx(36),
    marginRight: rpx(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(18),
    backgroundColor: colors.brand,
  },
  flashText: { color: colors.surface, fontSize: rpx(22), fontWeight: 'bold' },
  title: { flex: 1, color: colors.brand, fontSize: rpx(25), fontWeight: 'bold' },
  words: { marginRight: rpx(10), color: colors.brand, fontSize: rpx(22) },
  part: { flexDirection: 'row', alignItems: 'center' },
  digits: {
    minWidth: rpx(42),
    paddingVertical: rpx(4),
    overflow: 'hidden',
    borderRadius: rpx(6),
    backgroundColor: colors.brand,
    color: colors.surface,
    fontSize: rpx(24),
    letterSpacing: rpx(2),
    textAlign: 'center',
  },
  separator: { marginHorizontal: rpx(6), color: colors.brand, fontSize: rpx(25), fontWeight: 'bold' },
})
