import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { login } from '@/common/auth/baseAuth'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { env } from '@/common/base-core/env'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { storage } from '@/common/base-core/storage'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import noNetwork from '@/platform/navigation/noNetwork.svg'
import noOrders from '@/qv/common-components/common/common-error-view/img/noOrders.svg'
import { Picture } from '@/qv/newOrderList/Picture'
import { listRefresh } from '@/qv/newOrderList/state/loading'
import { useOrderList } from '@/qv/newOrderList/state/slice'

declare module '@/common/base-core/env' {
  interface Configs {
    /** A customer without orders is not offered the way home. */
    orderListEmptyButtonHide?: boolean
  }
}

function signIn() {
  // The store tells of a failure itself.
  storage.setStorage('THIRDSEARCHLOGIN', 'true').catch(() => undefined)
  return login()
}

const star = (
  <Svg width={ypx(10)} height={ypx(10)} viewBox="0 0 10 10" fill="#cccccc">
    <path d="M5 0Q5.700 4.300 10 5Q5.700 5.700 5 10Q4.300 5.700 0 5Q4.300 4.300 5 0" />
  </Svg>
)

function Explained({
  button,
  onClick,
  children,
}: {
  button?: string
  onClick(): unknown
  children: ReactNode
}) {
  return (
    <View style={styles.view}>
      {children}
      {button && (
        <ThrottleButton throttleName="debounce" activeOpacity={0.85} onClick={onClick} style={styles.button}>
          <Text style={styles.label}>{button}</Text>
        </ThrottleButton>
      )}
    </View>
  )
}

/** Why a tab shows no orders, and what the customer can do about it. */
export function OrderEmpty() {
  const emptyType = useOrderList('emptyType')
  switch (emptyType) {
    case 'login':
      return (
        <Explained button="立即登录" onClick={signIn}>
          <View style={styles.starLine}>
            {star}
            <Text style={styles.text}>登录后查看订单</Text>
            {star}
          </View>
        </Explained>
      )
    case 'networkErr':
      return (
        <Explained button="刷新" onClick={listRefresh}>
          <Picture uri={noNetwork} width={ypx(149)} />
          <Text style={styles.text}>网络走丢了</Text>
        </Explained>
      )
    case 'nodata':
      return (
        <Explained
          button={env.configs.orderListEmptyButtonHide ? undefined : '返回首页'}
          onClick={nav.routeRoot}
        >
          <Picture uri={noOrders} width={ypx(149)} />
          <Text style={styles.text}>{'此处空空如也 \n没有发现任何订单呢～'}</Text>
        </Explained>
      )
  }
}

const styles = StyleSheet.create({
  view: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: ypx(60) },
  starLine: { flexDirection: 'row', alignItems: 'center', gap: ypx(8) },
  text: { color: colors.textFaint, fontSize: ypx(14), lineHeight: ypx(22), textAlign: 'center' },
  button: {
    width: ypx(80),
    height: ypx(32),
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: ypx(20),
    borderRadius: ypx(16),
    backgroundImage: 'linear-gradient(to right, #F66068, #F23B43)',
  },
  label: { color: colors.surface, fontSize: ypx(13) },
})
