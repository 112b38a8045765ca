/*
 * Offers a signed-in member one recommended dish on a small card above the cart after a time
 * without a tap. The idle timer asks for an offer, which arrives through the store as aiMenuFood
 * and aiMenuShow; the card is rendered once its turn among the popups has come. It leaves by its
 * own timer, the close button, a tap elsewhere or after the dish is added. All four close the
 * sheet through its handle, and the sheet's onClose then clears aiMenuShow, which takes the card
 * out of the tree.
 */
import { hasChoices } from '@table/menu/forcedCondiments'
import { getSingleShowName } from '@table/menu/names'
import { getMenuItemImageS } from '@table/menu/pictures'
import { dealPrice, getMenuShowPrice } from '@table/menu/prices'
import { pressFood } from '@table/state/menu/pressFood'
import { offerAiMenuFood } from '@table/state/menu/recommendations'
import { menuActions } from '@table/state/menu/slice'
import { newOnEvent } from '@table/tracking/newOnEvent'
import type { TableMenuItem } from '@table/wire/menuItem'
import { AiLayout } from '@tableKit/kit/AiLayout'
import type { SheetHandle } from '@tableKit/kit/SlidingSheet'
import { useEffect, useRef } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { usePopupTurn } from '@/common/base-components/popups/usePopupTurn'
import { ypx } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { usePageVisible } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useIdle } from '@/platform/useIdle'
import { useTapElsewhere } from '@/platform/useTapElsewhere'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVPrice } from '@/qv/common-components/common/QVPrice'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { useCartHeight } from '@/tableordering/ExtraWarehouse/TableorderingMain/cart/useCartHeight'

/**
 * Once the flag is false, the food selector below gives null, and with it the popup turn is no
 * longer asked for.
 */
const close = () => store.dispatch(menuActions.updateMenu({ aiMenuShow: false }))

/** A member who looks at the menu for a while without a tap is shown a dish, which goes again by itself. */
export default function AiMenuFood() {
  const isMember = useAppSelector(({ table_global }) => Boolean(table_global.userInfo.token))
  // Null until the menu has loaded, which holds back both the idle timer and the card.
  const config = useAppSelector(({ menu }) => (menu.loading === 'done' ? menu.aiMenuConfig : null))
  const food = useAppSelector(({ menu }) => (menu.aiMenuShow ? menu.aiMenuFood : null))
  const isSeen = usePageVisible()
  // The setting is in seconds and the hook is given milliseconds, so 10 becomes 10000. Without a
  // config, for a guest, or while the page is hidden, the delay is undefined and no waiting time
  // is set.
  useIdle(config && isMember && isSeen ? config.noActionSec * 1000 : undefined, () => {
    if (config) void offerAiMenuFood(config)
  })
  // The turn is asked for only while there is a dish to show, so that this component does not
  // claim a place among the popups with nothing to display.
  const isTurn = usePopupTurn(Boolean(food))
  return food && config && isTurn ? <Offer food={food} seconds={config.autoDisappearSec} /> : null
}

/**
 * Goes to AiLayout as a plain number and to the window through ypx, so the two must stay equal.
 * The card takes 84 and its top margin 8, which leaves 8 of the 100 below it for the shadow.
 */
const height = 100

/**
 * The card itself. Its lifetime is bound to the sheet: nothing here writes to the store directly
 * to hide it, but goes through the panel handle, whose close leads to onClose.
 */
function Offer({ food, seconds }: { food: TableMenuItem; seconds: number }) {
  const bottom = useCartHeight()
  const panel = useRef<SheetHandle>(null)
  const leave = () => panel.current?.close()
  // A setting of 8 closes the card after 8000 ms. The cleanup stops the timer when the card has
  // already gone, and a new dish alone does not restart it, as only the seconds are a dependency.
  useEffect(() => {
    const timer = setTimeout(() => panel.current?.close(), seconds * 1000)
    return () => clearTimeout(timer)
  }, [seconds])
  // It must not lie over the cart that the diner opens.
  const card = useRef<View>(null)
  useTapElsewhere(card, leave)
  // Both tracking events, for the exposure and for the tap on the button, send the same two ids.
  const seen = { linkid: food.linkId, uniqueid: food.uniqueId }
  // The card stays until pressFood has settled, and a second tap in the meantime is held back by
  // the one-at-a-time wrapper. If pressFood rejects, leave is not reached and the card waits for
  // its timer or another tap.
  const add = useOneAtATime(async () => {
    newOnEvent('menu_airecommend_add', seen, 'onClickEvent')
    await pressFood(food)
    leave()
  })
  const { showPrice, showOriginPrice } = getMenuShowPrice(food)
  const name = getSingleShowName(food)
  return (
    <View style={[styles.window, { bottom }]}>
      <AiLayout
        height={height}
        showHeight={height}
        onRef={(handle) => {
          // Kept in a ref, so the timer and the tap handlers reach the current handle; before it
          // is there, or after it is null, their optional call does nothing.
          panel.current = handle
        }}
        onClose={close}
      >
        <ExView onExposure={() => newOnEvent('menu_airecommend', seen, 'onExposeEvent')}>
          <View ref={card} role="region" aria-label="为你推荐" style={styles.card}>
            <QVNetImage src={getMenuItemImageS(food)} mode="aspectFill" style={styles.picture} />
            <View style={styles.words}>
              <Text style={styles.title}>为你推荐</Text>
              <Text numberOfLines={1} style={styles.name}>
                {name}
              </Text>
              <QVPrice
                price={dealPrice(showPrice)}
                originPrice={showOriginPrice ? dealPrice(showOriginPrice) : undefined}
                size={32}
              />
            </View>
            <Pressable
              role="button"
              style={[styles.add, { backgroundColor: ThemeColorManager.getPrimaryColor() }]}
              onPress={add}
            >
              <Text style={styles.addText}>{hasChoices(food) ? '去选购' : '来一份'}</Text>
            </Pressable>
            <Pressable role="button" aria-label="关闭推荐" style={styles.close} onPress={leave}>
              <QVIcon type="close" size={24} color={colors.textSoft} />
            </Pressable>
          </View>
        </ExView>
      </AiLayout>
    </View>
  )
}

/**
 * With box-none the window itself takes no touches, so the menu beside the card can still be used,
 * and the hidden overflow cuts off the part of the card that has not yet risen.
 */
const styles = StyleSheet.create({
  // It rises from behind the cart.
  window: {
    position: 'absolute',
    left: 0,
    right: 0,
    height: ypx(height),
    overflow: 'hidden',
    pointerEvents: 'box-none',
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(10),
    height: ypx(84),
    marginTop: ypx(8),
    marginHorizontal: ypx(12),
    paddingLeft: ypx(8),
    paddingRight: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
    boxShadow: '0 0 8px rgba(0, 0, 0, 0.16)',
  },
  picture: { width: ypx(68), height: ypx(68), borderRadius: ypx(8) },
  words: { flex: 1 },
  title: { fontSize: ypx(11), lineHeight: ypx(16), color: colors.textSoft },
  name: { fontSize: ypx(14), lineHeight: ypx(20), fontWeight: '600', color: colors.text },
  add: {
    justifyContent: 'center',
    height: ypx(30),
    marginTop: ypx(20),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(15),
  },
  addText: { fontSize: ypx(13), color: colors.surface },
  close: { position: 'absolute', top: ypx(8), right: ypx(10) },
})
