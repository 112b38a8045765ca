/*
 * Builds the customer's own page for two channels, company and community, which differ in menu
 * items, colour and whether the employer is looked up. Sign-in state comes from useCustomer, the
 * channel from the store, and the nickname is asked for separately; MePanel gets all of it as
 * plain values and callbacks. The page works signed out as well, and asks for sign-in only when
 * something needs it.
 */
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useOneAtATime } from '@/platform/oneAtATime'
import { hidePhone } from '@/qv/address/services/addressUtils'
import { trackEnterprise } from '@/qv/enterprise/home/trackIds'
import { myOrders, ORDER_LIST } from '@/qv/newOrderList/myOrders'
import { communityMeItems, meItems } from './me/config'
import { MePanel } from './me/MePanel'
import { useCustomer } from './useCustomer'
import { useMyCompany } from './useMyCompany'

/** "我的": the customer in the company's or the community's channel. */
export default function MePage() {
  const { user, signIn } = useCustomer()
  const isCommunity = useAppSelector((state) => state.enterprise_data.isCommunity)
  // The neighbours' order would give way to the customer's employer.
  useMyCompany(isCommunity ? undefined : user?.token)
  // Signed out, this gives a falsy value without asking for the user. The name is therefore
  // checked to be a string before it becomes the title, and until then the panel gets undefined.
  const askName = useCallback(async () => user && (await baseAuth.getUser())?.nickName, [user])
  const { value: name } = useAnswer(askName)
  // An item with a url just follows its action, signed in or not. One without is taken to be the
  // orders: the click is tracked first, then a signed-out customer is asked to sign in, and the
  // list opens only if that succeeds.
  const open = useOneAtATime(async ({ action }: (typeof meItems)[number]) => {
    if (action.url) return nav.navigateWithAction(action)
    trackEnterprise('enterprisetopic_myorder_click')
    if (user || (await signIn())) await nav.navigateTo(ORDER_LIST, myOrders)
  })
  // Reshapes the configured items into what the panel takes. They all go through the one open
  // above, so they share its guard against overlapping presses.
  const items = (isCommunity ? communityMeItems : meItems).map((item) => ({
    txt: item.title,
    desc: item.subTitle,
    onClick: () => open(item),
  }))
  return (
    <BasePage title="我的" backgroundColor="#f5f5f5">
      <LinearGradient
        axis={{ x2: 0, y2: 1 }}
        stops={[
          { offset: 0, color: isCommunity ? '#d9efdd' : '#fbdcd9' },
          { offset: 1, color: '#f5f5f5' },
        ]}
        style={styles.ground}
      />
      <View style={styles.column}>
        <MePanel
          items={items}
          isCommunity={isCommunity}
          isLogin={Boolean(user)}
          title={typeof name === 'string' ? name : undefined}
          phone={user?.phone && hidePhone(user.phone)}
          onLogin={signIn}
        />
      </View>
    </BasePage>
  )
}

/**
 * The coloured ground is positioned absolutely, so it takes no room and the column starts at the
 * top, over it.
 */
const styles = StyleSheet.create({
  ground: { position: 'absolute', top: 0, left: 0, right: 0, height: ypx(240) },
  column: { paddingTop: ypx(20), paddingBottom: ypx(32) },
})
