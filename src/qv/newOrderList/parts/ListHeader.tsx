import { useEffect, useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { serviceUserCode } from '@/common/auth/serviceUserCode'
import { Header } from '@/common/base-components/Header'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { storage } from '@/common/base-core/storage'
import { Svg } from '@/platform/components/Svg'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { PAGE_GREY } from '@/qv/newOrderList/constants'
import { getCustomJson } from '@/qv/newOrderList/service/contentFiles'
import { extractUserInfo } from '@/qv/newOrderList/service/identity'
import type { PageParams } from '@/qv/newOrderList/state/pageParams'
import { isLightOrDark, urlAddParams } from '@/qv/newOrderList/texts'
import { orderListTraits } from '@/qv/newOrderList/traits'

const PLATINUM = 3

async function openCustomerService(title: string) {
  const [links, user] = await Promise.all([
    getCustomJson().getData<{ QV_My_OrderList?: { app?: unknown } }>(),
    extractUserInfo(),
  ])
  const address = links?.QV_My_OrderList?.app
  if (typeof address !== 'string' || !address) return void oru.showToast('客服暂时无法连接，请稍后重试')
  const usercode = user?.muid && serviceUserCode(user.muid)
  const h5 = usercode ? urlAddParams(address, { usercode }) : address
  await nav.navigateWithAction({ url: `qvapplinkurl://t2?title=${encodeURIComponent(title)}`, body: { h5 } })
}

/** The level that 我的 has kept; a former customer's does not count. */
async function isPlatinumMember(): Promise<boolean> {
  const [kept, user] = await Promise.all([
    storage.getStorage<{ userLevel?: number; userCode?: string }>('USER_VIP'),
    extractUserInfo(),
  ])
  return kept?.userLevel === PLATINUM && kept.userCode === user?.su?.userCode
}

function CustomerService({ color }: { color: string }) {
  const [isVipService, setVipService] = useState(false)
  const isSeen = usePageVisible()
  useEffect(() => {
    if (isSeen) isPlatinumMember().then(setVipService, () => setVipService(false))
  }, [isSeen])
  const title = isVipService ? 'Torva白金客服' : '在线客服'
  const open = useOneAtATime(() => openCustomerService(title))
  const [width, height] = isVipService ? [25, 24] : [20, 21]
  return (
    <Pressable role="button" aria-label={title} onPress={open} style={styles.service}>
      <Svg
        width={ypx(width)}
        height={ypx(height)}
        viewBox="0 0 24 24"
        fill="none"
        strokeWidth={1.7}
        strokeLinecap="round"
      >
        <g stroke={isVipService ? '#b8894a' : color}>
          <path d="M4 11V10a8 8 0 0 1 16 0v1M20 17c0 3-3 4.500-7 4.500" />
          <rect x="2" y="10.500" width="4.500" height="7" rx="2" />
          <rect x="17.500" y="10.500" width="4.500" height="7" rx="2" />
          <path d={isVipService ? 'M9.500 10.500L12 15l2.500-4.500' : 'M9.500 14.500q2.500 2 5 0'} />
        </g>
      </Svg>
    </Pressable>
  )
}

export function ListHeader({ params }: { params: PageParams }) {
  const { headerBackground = PAGE_GREY, showTabbar, hideBackArrow } = params
  const isDark = isLightOrDark(headerBackground) === 'dark'
  const color = isDark ? '#fff' : '#000'
  return (
    <Header
      title="我的订单"
      fontSize={16}
      color={color}
      backgroundColor={headerBackground}
      leftIcon={isDark ? 'back_white' : 'back_black'}
      showCustomLeft={showTabbar || hideBackArrow}
      showCustomRight={orderListTraits.customerService}
      renderRight={() => <CustomerService color={color} />}
    />
  )
}

const styles = StyleSheet.create({
  service: { flex: 1, justifyContent: 'center', paddingLeft: ypx(10), paddingRight: ypx(20) },
})
