import { storagekeys, TableStorage } from '@table/utils/storage'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { hostAddress } from '@/common/network/deployment'
import { CachedImage } from '@/platform/components/CachedImage'
import { cartBarHeight } from './cartGeometry'

interface ShoppingCartGuideProps {
  openCart(): void
  goplaceAnOrder(): void
}

const finger = { uri: `${hostAddress('res')}qv_tableordering/menu/confirm_finger.gif` }

/** Points at the cart bar, whose two halves can be tapped through it. */
export const ShoppingCartGuide = ({ openCart, goplaceAnOrder }: ShoppingCartGuideProps) => (
  <View style={styles.box}>
    <CachedImage source={finger} resizeMode="contain" style={styles.picture} />
    <View style={styles.strip}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="查看购物车"
        style={styles.cart}
        onPress={openCart}
      />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="去下单"
        style={styles.order}
        onPress={goplaceAnOrder}
      />
    </View>
  </View>
)

/** In ms. */
const shownFor = 6000

/** Shows it with the first dish on this phone, and never again. */
export default function FirstDishGuide({ openCart, goplaceAnOrder }: ShoppingCartGuideProps) {
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined
    void TableStorage.getStorage(storagekeys.GUIDE_MENU_QVTABLE).then((seen) => {
      if (seen) return
      void TableStorage.setStorage(storagekeys.GUIDE_MENU_QVTABLE, 1)
      setShown(true)
      timer = setTimeout(() => setShown(false), shownFor)
    })
    return () => clearTimeout(timer)
  }, [])
  const andHide = (action: () => void) => () => {
    setShown(false)
    action()
  }
  return (
    isShown && <ShoppingCartGuide openCart={andHide(openCart)} goplaceAnOrder={andHide(goplaceAnOrder)} />
  )
}

const styles = StyleSheet.create({
  box: {
    position: 'absolute',
    right: ypx(15),
    // Its strip lies on the bar, whose height is the phone's.
    bottom: cartBarHeight - ypx(46),
    zIndex: 403,
    width: ypx(243.5),
    height: ypx(77.5),
    pointerEvents: 'box-none',
  },
  picture: { width: '100%', height: '100%', pointerEvents: 'none' },
  strip: { position: 'absolute', left: 0, right: 0, bottom: 0, flexDirection: 'row', height: ypx(35) },
  cart: { flex: 1 },
  order: { width: ypx(90) },
})
