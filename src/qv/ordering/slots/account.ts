import { env } from '@/common/base-core/env'
import { nav } from '@/common/base-core/nav'
import { untypedState } from '@/common/base-core/store/store'
import { showModal } from '@/platform/feedback'
import { DataControl } from '@/qv/ordering/core/DataControl'
import { getUserInfoWithApiLogin, login as signIn } from '@/qv/ordering/core/orderingLogin'
import type { OrderingUser } from '@/qv/ordering/state/initial/slice'
import { SALE_MODE } from '@/qv/ordering/wire/codes'
import meIcon from './me.svg'

declare module '@/common/base-core/env' {
  interface Configs {
    qvNewOrderListHomeKey?: string
  }
}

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
export async function login(): Promise<OrderingUser | undefined> {
  const known: OrderingUser | undefined =
    (await getUserInfoWithApiLogin()) ?? untypedState().table_initial_data?.userInfo
  const needsNoMember =
    DataControl.getValue('saleMode') !== SALE_MODE.DELIVERY && DataControl.getValue('switchNonMember')
  if (known || needsNoMember) return known
  return (await askToSignIn()) && (await signIn()) ? getUserInfoWithApiLogin() : never
}

export async function navigateToOrderList() {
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
