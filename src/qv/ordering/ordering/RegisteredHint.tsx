import { useState } from 'react'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { look } from '@/qv/common-components/business/bill/look'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { isSignedIn } from '@/qv/ordering/core/orderingLogin'
import { signIn } from '@/qv/ordering/menu/placeActions'
import vGold from '@/qv/ordering/ordering/pictures/vGold.svg'

/** Invites a guest to become a member. It floats over the page, just above where it is placed. */
export default function RegisteredHint() {
  const isMember = useAppSelector(isSignedIn)
  const [isClosed, setClosed] = useState(false)
  if (isMember || isClosed) return null
  return (
    <View style={styles.anchor}>
      <View style={[look.row, styles.bar]}>
        <Pressable
          role="button"
          aria-label="关闭注册提示"
          style={styles.close}
          onPress={() => setClosed(true)}
        >
          {/* The cross takes 16 of the icon's 44. */}
          <QVIcon type="close" size={44} color={colors.surface} />
        </Pressable>
        <Image source={{ uri: vGold }} style={styles.icon} />
        <Text numberOfLines={1} style={[styles.text, styles.invitation]}>
          注册会员，本单可用券、攒V金
        </Text>
        <Pressable role="button" style={styles.join} onPress={() => signIn()}>
          <Text style={styles.text}>注册/登录</Text>
        </Pressable>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  anchor: { zIndex: 1 },
  bar: {
    position: 'absolute',
    left: rpx(32),
    right: rpx(32),
    bottom: rpx(12),
    height: rpx(68),
    overflow: 'hidden',
    borderRadius: rpx(34),
    // Dark enough for the words before the prices that scroll below.
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  },
  close: { width: '15%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  icon: { width: rpx(24), height: rpx(24), marginRight: rpx(8) },
  text: { fontSize: rpx(23), color: colors.surface },
  invitation: { flex: 1 },
  join: {
    height: '100%',
    justifyContent: 'center',
    paddingHorizontal: rpx(28),
    backgroundColor: colors.kitRed,
  },
})
