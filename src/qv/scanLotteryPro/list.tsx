import { useCallback } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useMemberReturn } from '@/common/auth/useMemberReturn'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { Loading } from '@/common/base-components/Loading'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { clockOf, dayOf } from '@/common/base-core/utilities/clock'
import { openToUse } from '@/common/marketing/jumpLinks'
import { NetworkError } from '@/common/marketing/NetworkError'
import { NoContent } from '@/common/marketing/NoContent'
import { NoteButton } from '@/common/marketing/NoteButton'
import { PictureNote } from '@/common/marketing/PictureNote'
import type { RouterParams } from '@/common/marketing/routerParams'
import { hostAddress } from '@/common/network/deployment'
import { CachedImage, drawnPicture } from '@/platform/components/CachedImage'
import { usePage } from '@/platform/navigation/PageContext'
import emptyBox from '@/qv/common-components/common/common-error-view/img/emptyBox.svg'
import { scanLotteryApi } from './ScanLotteryApi'
import './state/state'
import type { LotteryRecord } from './wire'

const couponPicture = `${hostAddress('res')}ocmsuat/uat/coupon/202603/202603261504508202.png`

/** Across the card of a prize whose order was given back. */
const chargeBack = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 86" fill="none" stroke="#c4c8cf"><g transform="rotate(-16 50 43)"><circle cx="50" cy="43" r="36" stroke-width="4"/><circle cx="50" cy="43" r="29" stroke-width="2" stroke-dasharray="5 4"/><path d="M38 33h16a9 9 0 0 1 0 18H38M45 26l-8 7 8 7" stroke-width="5" stroke-linecap="round" stroke-linejoin="round"/></g></svg>`,
)

/** What the customer has won in a campaign. */
export default function ScanLotteryListPage() {
  const { cid = '' } = (usePage<RouterParams>()?.options ?? {}) as RouterParams
  const ask = useCallback(() => scanLotteryApi.records(cid), [cid])
  const { value, state, retry } = useAnswer(ask)
  // A prize may have been used meanwhile.
  useMemberReturn(retry)
  const useLink = useAppSelector(
    ({ scanLotteryPro }) => scanLotteryPro.activityInfoMap[cid]?.pageData?.useLink,
  )
  return (
    <BasePage title="我的奖品" backgroundColor={ground}>
      {value ? (
        <View style={styles.list}>
          {value.length === 0 && <NoContent emptyDes="还没有奖品，快去试试手气吧" />}
          {value.map((record) => (
            <PrizeCard
              key={`${record.drawnAt}${record.couponCode}`}
              record={record}
              onUse={() => openToUse(useLink, record)}
            />
          ))}
        </View>
      ) : state === 'failed' ? (
        <NetworkError refreshFun={retry} />
      ) : state === 'there' ? (
        // Given up the login: there may be prizes all the same.
        <PictureNote picture={emptyBox} message="登录后就能看到您的奖品">
          <NoteButton text="去登录" onPress={retry} />
        </PictureNote>
      ) : (
        <Loading />
      )}
    </BasePage>
  )
}

interface PrizeCardProps {
  record: LotteryRecord
  onUse: () => unknown
}

function PrizeCard({ record, onUse }: PrizeCardProps) {
  const { name, prizeSmallImage, image, gold, drawnAt, validUntil, spent, isTakenBack } = record
  return (
    <View style={styles.card}>
      <View style={styles.top}>
        <View style={styles.left}>
          <NetworkImage
            src={prizeSmallImage || image || couponPicture}
            mode="aspectFit"
            needDefaultImage={false}
            style={styles.icon}
          />
        </View>
        <Text numberOfLines={2} style={styles.name}>
          {name}
        </Text>
        <View style={styles.right}>
          {isTakenBack ? (
            <CachedImage source={chargeBack} accessibilityLabel="已收回" style={styles.chargeBack} />
          ) : gold || spent ? (
            <Text style={styles.done}>{gold ? '已到账' : spent === 'used' ? '已使用' : '已过期'}</Text>
          ) : (
            <ThrottleButton accessibilityLabel={`${name}，去使用`} style={styles.use} onClick={onUse}>
              <Text style={styles.useText}>去使用</Text>
            </ThrottleButton>
          )}
        </View>
      </View>
      <View style={styles.divider} />
      <View style={[styles.notch, styles.leftNotch]} />
      <View style={[styles.notch, styles.rightNotch]} />
      <View style={styles.bottom}>
        <View style={styles.lines}>
          <Text style={styles.line}>{`抽奖时间：${dayOf(drawnAt)} ${clockOf(drawnAt)}`}</Text>
          {isTakenBack ? (
            <Text style={styles.line}>订单已退款，奖品已收回</Text>
          ) : (
            validUntil && <Text style={styles.line}>{`有效期至：${dayOf(validUntil)}`}</Text>
          )}
        </View>
      </View>
    </View>
  )
}

const ground = '#f4f6f8'
const notch = { top: rpx(156 - 12), size: rpx(26) }

const styles = StyleSheet.create({
  list: { paddingBottom: rpx(80) },
  card: {
    width: rpx(700),
    marginTop: rpx(24),
    alignSelf: 'center',
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  top: { width: rpx(700), height: rpx(156), flexDirection: 'row', alignItems: 'center' },
  left: { width: rpx(168), height: rpx(156), alignItems: 'center', justifyContent: 'center' },
  icon: { width: rpx(104), height: rpx(104), borderRadius: rpx(12) },
  name: { flex: 1, fontSize: rpx(28), lineHeight: rpx(40), color: '#333' },
  right: { width: rpx(184), height: rpx(156), alignItems: 'center', justifyContent: 'center' },
  chargeBack: { width: rpx(100), height: rpx(86) },
  use: {
    width: rpx(136),
    height: rpx(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(28),
    backgroundColor: colors.kitRed,
  },
  useText: { fontSize: rpx(26), color: colors.surface },
  done: { fontSize: rpx(26), color: colors.textFaint },
  divider: { width: rpx(640), height: rpx(2), alignSelf: 'center', backgroundColor: colors.line },
  notch: {
    position: 'absolute',
    top: notch.top,
    width: notch.size,
    height: notch.size,
    borderRadius: notch.size / 2,
    backgroundColor: ground,
  },
  leftNotch: { left: -notch.size / 2 },
  rightNotch: { right: -notch.size / 2 },
  bottom: { flexDirection: 'row', paddingVertical: rpx(20), paddingHorizontal: rpx(32) },
  lines: { flex: 1 },
  line: { marginVertical: rpx(4), fontSize: rpx(24), color: colors.textFaint },
})
