import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { type TabRecord, useWallet } from '@/qv/cardBag/state'
import expired from '@/qv/common-components/common/common-error-view/img/expiredCoupons.svg'
import signIn from '@/qv/common-components/common/common-error-view/img/lockedCoupons.svg'
import none from '@/qv/common-components/common/common-error-view/img/noCoupons.svg'
import used from '@/qv/common-components/common/common-error-view/img/usedCoupons.svg'

/** What stands around the coupons, or in their place. */

type EmptyType = 'default' | 'used' | 'expired'

const empty: Record<EmptyType, { picture: string; text: string }> = {
  default: { picture: none, text: '暂无优惠券' },
  used: { picture: used, text: '还没有券被使用，快去使用吧' },
  expired: { picture: expired, text: '还没有已过期的券' },
}

export function CouponEmptyView({ type = 'default' }: { type?: EmptyType }) {
  const { picture, text } = empty[type] ?? empty.expired
  return (
    <View style={styles.empty}>
      <Image source={{ uri: picture }} style={styles.picture} />
      <Text style={styles.emptyText}>{text}</Text>
    </View>
  )
}

/** The service answers from its memory. */
export function NetworkDelayTip() {
  if (!useWallet('cache')) return null
  return (
    <View style={styles.delay}>
      <Text style={styles.delayText}>当前网络状况不佳，数据更新可能有延迟，敬请谅解～</Text>
    </View>
  )
}

interface PromptProps {
  picture?: string
  text: string
  button: string
  onPress(): unknown
}

/** A picture, a line, and the way on. */
export function Prompt({ picture = none, text, button, onPress }: PromptProps) {
  const press = useOneAtATime(onPress)
  return (
    <View style={styles.prompt}>
      <Image source={{ uri: picture }} style={styles.picture} />
      <Text style={styles.tip}>{text}</Text>
      <Pressable role="button" style={styles.button} onPress={press}>
        <Text style={styles.buttonText}>{button}</Text>
      </Pressable>
    </View>
  )
}

/** In place of a brand's coupons while the member is not signed in there. */
export function BrandLoginPrompt({ tab, onLogin }: { tab?: TabRecord; onLogin(): unknown }) {
  return (
    <Prompt
      picture={signIn}
      text={`登录后查看你的${tab?.label ?? ''}优惠券`}
      button="立即登录"
      onPress={onLogin}
    />
  )
}

/** As long as the first coupons are on their way. */
export function LoadingCards() {
  return (
    <View aria-label="加载中" role="progressbar" style={styles.loading}>
      {[1, 2, 3, 4].map((place) => (
        <View key={place} style={styles.block}>
          <View style={styles.card} />
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', paddingTop: ypx(70), paddingBottom: ypx(40) },
  picture: { width: ypx(150), height: ypx(150) },
  emptyText: { marginTop: ypx(28), fontSize: ypx(16), lineHeight: ypx(21), color: '#333' },
  delay: {
    width: ypx(375),
    height: ypx(30),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#feeecf',
  },
  delayText: { fontSize: ypx(13), lineHeight: ypx(18), fontWeight: '500', color: '#5a2800' },
  prompt: { alignItems: 'center', paddingTop: ypx(100) },
  tip: { marginTop: ypx(16), fontSize: ypx(16), color: '#333333' },
  button: {
    width: ypx(170),
    height: ypx(34),
    marginTop: ypx(26),
    marginBottom: ypx(35),
    borderRadius: ypx(17),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.kitRed,
  },
  buttonText: { fontSize: ypx(14), fontWeight: '500', color: colors.surface },
  loading: { backgroundColor: colors.page },
  block: { marginBottom: ypx(8), padding: ypx(12), backgroundColor: colors.surface },
  card: { width: ypx(351), height: ypx(88), borderRadius: ypx(8), backgroundColor: '#ededed' },
})
