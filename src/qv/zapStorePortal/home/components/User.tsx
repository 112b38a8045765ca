import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { maskedPhone } from '@/common/base-core/utilities/maskedPhone'
import { tracker } from '@/common/tracking/tracker'
import { Svg } from '@/platform/components/Svg'
import { myOrders, ORDER_LIST } from '@/qv/newOrderList/myOrders'
import type { Customer } from '@/qv/zapStorePortal/home/useCustomer'

const drawings = {
  avatar:
    'M12 12.500a4.500 4.500 0 1 0 0-9a4.500 4.500 0 0 0 0 9M3.500 21c.6-4.300 4-6.500 8.500-6.500s7.900 2.200 8.500 6.500',
  wallet: 'M3 6.500h18v4a2 2 0 0 0 0 3.500v4H3v-4a2 2 0 0 0 0-3.500ZM14.500 7v11',
  orders: 'M5.500 3h13v18l-3.200-2-3.300 2-3.300-2-3.200 2ZM9 8.500h6M9 13h6',
}

const Sign = ({ type, size }: { type: keyof typeof drawings; size: number }): ReactNode => (
  <Svg width={ypx(size)} height={ypx(size)} viewBox="0 0 24 24" fill="none">
    <path d={drawings[type]} stroke="#111" strokeWidth={1.5} strokeLinecap="round" strokeLinejoin="round" />
  </Svg>
)

/** Who the customer is, and what is theirs: both need to know, so a guest signs in first. */
export function User({ user }: { user: Customer }) {
  const open = (page: string, event: string, params?: object) => () => {
    if (user === undefined) return
    if (!user) return baseAuth.login()
    tracker.onClickEvent(event)
    return nav.navigateTo(page, params)
  }
  const phone = user?.su?.phone ?? user?.phone ?? ''
  const name = user ? `会员 ${maskedPhone(phone)}` : user === null ? '登录/注册' : ' '
  return (
    <View style={styles.block}>
      <ThrottleButton style={styles.member} onClick={open('@/qv/mineVip/level', 'zapportal_member')}>
        <View style={styles.avatar}>
          <Sign type="avatar" size={24} />
        </View>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
      </ThrottleButton>
      <ThrottleButton style={styles.entry} onClick={open('@/qv/cardBag/home', 'zapportal_cardbag')}>
        <Sign type="wallet" size={22} />
        <Text style={styles.label}>卡包</Text>
      </ThrottleButton>
      <ThrottleButton style={styles.entry} onClick={open(ORDER_LIST, 'zapportal_order', myOrders)}>
        <Sign type="orders" size={22} />
        <Text style={styles.label}>订单</Text>
      </ThrottleButton>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    zIndex: 1,
    height: ypx(67),
    marginTop: ypx(-44),
    marginBottom: ypx(16),
    marginHorizontal: ypx(16),
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: ypx(14),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 10px rgba(0, 0, 0, 0.06)',
  },
  member: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: ypx(10) },
  avatar: {
    width: ypx(40),
    height: ypx(40),
    borderRadius: ypx(20),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.page,
  },
  name: { flexShrink: 1, fontSize: ypx(15), fontWeight: '500', color: '#111' },
  entry: { width: ypx(52), alignItems: 'center', gap: ypx(3) },
  label: { fontSize: ypx(12), color: '#111' },
})
