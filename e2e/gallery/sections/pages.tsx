/*
 * Sets up a small app of two pages, a menu and a cart, to try the page frame, the navigation and
 * the dialogs together. The menu is a function that wraps itself in `BasePage`, while the cart is
 * a class that extends `BaseComponent` and gives its frame through `BASE_config` and the
 * `BASE_render` methods. Pages are registered and the first route is set when the module loads, so
 * `Pages` has only to show the navigation. Replies are timers, apart from one request made on
 * submitting.
 */
import { StyleSheet, Text, View } from 'react-native'
import {
  BaseComponent,
  BasePage,
  PopMsgComponent,
  StickyContainer,
  StickyContent,
  TextView,
} from '@/common/base-components'
import { ExButton } from '@/common/base-components/buttons'
import type { PageSettings } from '@/common/base-components/page/BaseComponent'
import { layoutService } from '@/common/base-core/layoutService'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { backHandler } from '@/platform/backHandler'
import { navigationContainer, newRoute } from '@/platform/navigation/container'
import { navigateBack } from '@/platform/navigation/moves'
import { NavigationView } from '@/platform/navigation/NavigationView'
import { registerPages } from '@/platform/navigation/pages'

/**
 * Group names become the sticky headings and dish names the keys, so a dish may appear only once
 * within its group.
 */
const dishes = {
  比萨: ['超级至尊比萨', '夏威夷风光比萨', '田园风光比萨', '海鲜至尊比萨', '榴莲多多比萨'],
  小吃: ['香烤鸡翅', '薯角', '蒜香面包', '芝士焗玉米', '黄金鱿鱼圈'],
  饮料: ['柠檬红茶', '冰美式', '鲜榨橙汁', '气泡水', '热可可'],
}

/** Adding a dish opens the cart while the toast is still there. */
function MenuPage() {
  // The toast lasts 1000 ms and the cart's code takes 200 ms to come, so on the first visit the
  // message is still up when the page appears.
  const add = (dish: string) => () => {
    layoutService.toast({ message: `${dish}已加入购物车`, duration: 1000 })
    nav.navigateTo('/cart')
  }
  return (
    <BasePage
      hasSticky
      title="菜单"
      headerShowLeftIcon={false}
      backgroundColor={colors.surface}
      showCustomFooter
      renderFooter={
        <View style={styles.footer}>
          <ExButton txt="去购物车" onClick={() => nav.navigateTo('/cart')} />
        </View>
      }
    >
      {Object.entries(dishes).map(([group, names]) => (
        <StickyContainer key={group}>
          <StickyContent>
            <TextView desc={group} style={styles.group} />
          </StickyContent>
          {names.map((dish) => (
            <View key={dish} style={styles.dish}>
              <TextView numberOfLines={1} style={styles.name}>
                {dish}
              </TextView>
              <ExButton type="white" txt="加入" style={styles.add} onClick={add(dish)} />
            </View>
          ))}
        </StickyContainer>
      ))}
    </BasePage>
  )
}

/** A reply that takes this many milliseconds. */
const reply = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

/**
 * Shows the loading sign for as long as the reply takes. `reply` never rejects, so `hide` is
 * reached without a `finally`.
 */
async function ask(time: number) {
  const hide = layoutService.showLoading()
  await reply(time)
  hide()
}

interface CartState {
  full: boolean
  note: string
  checks: number
  gift: boolean
}

class CartPage extends BaseComponent<object, CartState> {
  /**
   * Read by the base class for the frame around `render`. The footer named here comes from
   * `BASE_renderFooter`.
   */
  override BASE_config: PageSettings = {
    title: '购物车',
    backgroundColor: colors.surface,
    showCustomFooter: true,
  }
  override state = { full: true, note: '', checks: 0, gift: false }

  empty = () =>
    layoutService.confirm({
      title: '清空购物车',
      content: '确定要清空购物车中的全部商品吗？',
      // Only the button of the dialog empties the cart; no other way of closing it is handled
      // here.
      onBtnClick: () => this.setState({ full: false }),
    })
  /** Nothing to decide here: a tap beside it closes it, too. */
  showHours = () => {
    // The callback uses `hide` before the line has finished assigning it. That works because it
    // runs only at a later tap, when `alert` has long returned.
    const hide = layoutService.alert({
      title: '营业时间',
      content: '10:00 至 22:00',
      onBGClick: () => hide(),
    })
  }
  writeNote = () =>
    layoutService.prompt({
      title: '订单备注',
      placeholder: '口味、忌口等',
      maxLength: 12,
      onBtnClick: (note) => this.setState({ note }),
    })
  /**
   * Adds to the count by an updater function, as the state may have changed during the wait.
   */
  checkOnce = async () => {
    await ask(100)
    this.setState(({ checks }) => ({ checks: checks + 1 }))
  }
  /**
   * Two loading signs, one straight after the other: the second is asked for as soon as the first
   * is hidden, before a timer can run in between. The count rises by 2 at the end, after about 800
   * ms, and not by 1 after each.
   */
  checkTwice = async () => {
    await ask(400)
    await ask(400)
    this.setState(({ checks }) => ({ checks: checks + 2 }))
  }
  /** The page goes while its message and its question are there. */
  submit = async () => {
    layoutService.alert({ title: '正在提交', content: '请稍候。', btnText: '' })
    // Not awaited, so the question stays open while the submission goes on. If it resolves to
    // something falsy the toast says 没有回答, and its 5000 ms can outlast the page.
    oru
      .confirm('需要餐具吗？')
      .then((wanted) => layoutService.toast({ message: wanted ? '有餐具' : '没有回答', duration: 5000 }))
    // Nothing answers there; a journey may hold the request back.
    await Promise.all([reply(400), fetch('/order').catch(() => undefined)])
    // Reached after 400 ms at the earliest, and later if the request takes longer. A failed
    // request is turned into `undefined`, since a rejection would end `submit` before this step.
    nav.navigateBack()
  }

  override BASE_renderFooter() {
    return (
      <View style={styles.footer}>
        <ExButton txt="提交订单" onClick={this.submit} />
      </View>
    )
  }

  /**
   * Gives `false` while there is no gift to show, which React renders as nothing. The long text,
   * twelve times one sentence, gives the message something to scroll.
   */
  override BASE_renderModel() {
    return (
      this.state.gift && (
        <PopMsgComponent
          mask
          canScrollContent
          title="本单赠品"
          content={'会员日下单即赠蛋挞一份，数量有限，赠完为止。'.repeat(12)}
          onCloseBtnClick={() => this.setState({ gift: false })}
        />
      )
    )
  }

  override render() {
    const { full, note, checks } = this.state
    // Label and action in one place, in the order of the buttons. Some actions return a promise
    // and others a plain value, so the press drops the result with `void`.
    const actions = {
      清空购物车: this.empty,
      写备注: this.writeNote,
      营业时间: this.showHours,
      查一次价格: this.checkOnce,
      查两次价格: this.checkTwice,
      看赠品: () => this.setState({ gift: true }),
    }
    return (
      <View style={styles.cart}>
        <Text style={styles.name}>{full ? '超级至尊比萨 × 1' : '购物车是空的'}</Text>
        <Text style={styles.name}>{`备注：${note || '无'}`}</Text>
        <Text style={styles.name}>{`价格查了 ${checks} 次`}</Text>
        {Object.entries(actions).map(([name, act]) => (
          <ExButton key={name} type="white" txt={name} onClick={() => void act()} />
        ))}
      </View>
    )
  }
}

/** Its code has a way to come. */
async function loadCart() {
  // Stands in for the time a page's code needs to load. The result has the shape of an imported
  // module, with the page as `default`.
  await reply(200)
  return { default: CartPage }
}

const config = { navigationStyle: 'custom', disableScroll: true } as const
// Has to come before the root is set, so that the first route finds its page. The paths start with
// a slash, while `newRoute` below takes the bare name.
registerPages([
  { path: '/menu', config, load: async () => ({ default: MenuPage }) },
  { path: '/cart', config, load: loadCart },
])
navigationContainer.resetRoot({ index: 0, routes: [newRoute('menu')] })
// A back press that nothing else has used, such as an open dialog might, goes to the previous
// page.
backHandler.onUnused(() => void navigateBack())

/** Two pages of an app, each in a frame of the kit. */
export default function Pages() {
  return <NavigationView />
}

const styles = StyleSheet.create({
  footer: { padding: 12, backgroundColor: colors.surface },
  group: { padding: 12, fontSize: 14, color: colors.textSoft, backgroundColor: colors.page },
  dish: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: 12 },
  name: { flexShrink: 1, fontSize: 16, color: colors.text },
  add: { width: 80, height: 36 },
  cart: { gap: 12, padding: 16 },
})
