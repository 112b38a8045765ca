import { env } from '@/common/base-core/env'
import { appLifecycleHub } from '@/common/base-core/lifecycleHub'
import { nav } from '@/common/base-core/nav'
import { joinedSlices } from '@/common/base-core/store/store'
import { showModal } from '@/platform/feedback'
import { removeStorageSync, setStorageSync } from '@/platform/storage'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin, signInToOrder } from '@/qv/ordering/core/orderingLogin'
import { initialData, type OrderingUser } from '@/qv/ordering/state/initial/slice'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import meIcon from './me.svg'

declare module '@/common/base-core/env' {
  interface Configs {
    qvNewOrderListHomeKey?: string
  }
}

const THIRD_USER_ID = 'THIRD_USER_ID'

/** The order list also finds orders by the id under which a partner knows the customer. */
export function setThirdUserIdToOrderList() {
  const thirdId = initialData().userInfo?.thirdId
  if (thirdId) setStorageSync(THIRD_USER_ID, JSON.stringify(thirdId))
  else removeStorageSync(THIRD_USER_ID)
}

appLifecycleHub.onLoginout(() => removeStorageSync(THIRD_USER_ID))

/** Answers whether the customer wants to sign in. */
function askToSignIn(): Promise<boolean> {
  const [title, content] = ['未登录', '登录后可享受更多会员优惠']
  return new Promise((resolve) => {
    void DataControl.openTipLayer({
      titleArr: [title, content],
      btnArr: [
        { text: '取消', handler: () => resolve(false) },
        { text: '去登录', handler: () => resolve(true) },
      ],
      withOutLayer: async () =>
        resolve((await showModal({ title, content, confirmText: '去登录', cancelText: '取消' })).confirm),
    })
  })
}

/** What the caller means to do needs a member, so it must not go on. */
const never = new Promise<never>(() => {})

/** The signed-in customer, who is asked to sign in where the flow needs one. No answer comes if they decline. */
export async function askForCustomer(): Promise<OrderingUser | undefined> {
  const known: OrderingUser | undefined =
    (await getUserInfoWithApiLogin()) ?? joinedSlices().table_initial_data?.userInfo
  const needsNoMember =
    DataControl.getValue('saleMode') !== SALE_MODE.DELIVERY && DataControl.getValue('switchNonMember')
  const mustSignIn = !known && !needsNoMember
  if (mustSignIn && !((await askToSignIn()) && (await signInToOrder()))) return never
  const user = mustSignIn ? await getUserInfoWithApiLogin() : known
  setThirdUserIdToOrderList()
  return user
}

export async function navigateToOrderList() {
  setThirdUserIdToOrderList()
  const key = env.configs.qvNewOrderListHomeKey
  if (key) await nav.navigateTo('qvNewOrderListHome', { key, transition: 'forVertical' })
}

const nameless = { title: 'Torvanel用户', phone: '', icon: '' }

/** What the account's header shows of a member who has given no name. */
export const headerConfig = {
  enableChangeAvatar: false,
  meIcon,
  defTitle: { d: nameless, p: nameless, plus: nameless },
}
