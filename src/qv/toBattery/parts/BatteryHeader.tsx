/*
 * Shows a way back, the member's picture and name, and links to the orders and the charging
 * centre. The middle part depends on whether the sign-in is known: signed out, it becomes a button
 * for signing in; otherwise it shows the name and the masked phone number. The caller supplies all
 * the data and the function for signing in.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { MyIcon } from '@/qv/myHome/home/icons'
import { openAsMember } from '@/qv/myHome/links'

interface BatteryHeaderProps {
  /** Nothing while it is not known. */
  isLogin?: boolean
  userName?: string
  avatar?: string
  phone?: string
  onSignIn(): unknown
}

/** Who borrows, and the ways to the orders and to everything else about the power banks. */
export function BatteryHeader({ isLogin, userName, avatar, phone, onSignIn }: BatteryHeaderProps) {
  // The orders ask for a member first, while the centre opens for everybody and leaves that
  // question to its own entries. Each link has its own guard, so a second tap doesn't open the
  // same page twice.
  const openOrders = useOneAtATime(() => openAsMember(() => nav.navigateTo('@/qv/toBattery/orders')))
  const openCenter = useOneAtATime(() => nav.navigateTo('@/qv/toBattery/center'))
  // The comparison with false matters: an undefined isLogin must not offer the sign-in to somebody
  // who may already be signed in. In that state the name stays empty. Once isLogin is true, the
  // name appears, or 会员 when it is missing or empty. Without a picture address, an icon fills the
  // circle.
  return (
    <View style={styles.header}>
      <Pressable role="button" aria-label="返回" onPress={() => nav.navigateBack()}>
        <Arrow size={ypx(18)} color={colors.text} accessibilityLabel="" />
      </Pressable>
      <View style={styles.avatar}>
        {avatar ? (
          <NetworkImage src={avatar} needDefaultImage={false} style={styles.picture} />
        ) : (
          <MyIcon name="person" size={24} color={colors.surface} />
        )}
      </View>
      {isLogin === false ? (
        <Pressable role="button" onPress={onSignIn} style={styles.words}>
          <Text style={styles.name}>登录或注册</Text>
          <Text style={styles.phone}>登录后可以借充电宝</Text>
        </Pressable>
      ) : (
        <View style={styles.words}>
          <Text numberOfLines={1} style={styles.name}>
            {isLogin ? userName || '会员' : ''}
          </Text>
          <Text style={styles.phone}>{maskedPhone(phone)}</Text>
        </View>
      )}
      <Pressable role="link" aria-label="充电订单" onPress={openOrders}>
        <MyIcon name="order" size={24} />
      </Pressable>
      <Pressable role="link" aria-label="更多" onPress={openCenter}>
        <Svg width={ypx(24)} height={ypx(24)} viewBox="0 0 24 24" fill={colors.text}>
          <path d="M5 10.200a1.800 1.800 0 1 0 .01 0M12 10.200a1.800 1.800 0 1 0 .01 0M19 10.200a1.800 1.800 0 1 0 .01 0" />
        </Svg>
      </Pressable>
    </View>
  )
}

/**
 * The picture has the same 44 by 44 size as its frame, and the frame's overflow cuts it to a
 * circle with a radius of 22. The words take the remaining width, which pushes both links to the
 * right edge.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(12),
    paddingHorizontal: ypx(14),
    paddingVertical: ypx(12),
  },
  avatar: {
    width: ypx(44),
    height: ypx(44),
    borderRadius: ypx(22),
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#d8d8d8',
  },
  picture: { width: ypx(44), height: ypx(44) },
  words: { flex: 1, gap: ypx(2) },
  name: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  phone: { fontSize: ypx(12), color: colors.textFaint },
})
