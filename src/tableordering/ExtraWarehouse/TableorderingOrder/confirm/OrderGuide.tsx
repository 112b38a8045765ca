/*
 * Shows a hint bubble above the order button for six seconds, or until it is tapped, and remembers
 * in storage that it was shown.
 */
import { storagekeys, TableStorage } from '@table/utils/storage'
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'

const shownFor = 6000

/** Tells a newcomer, once, that the kitchen does not know of the dishes yet. */
export function OrderGuide({ isWanted }: { isWanted: boolean }) {
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    if (!isWanted) return
    void TableStorage.getStorage(storagekeys.GUIDE_ORDER_QVTABLE).then((seen) => {
      if (seen) return
      setShown(true)
      // Noted as soon as it shows, not when it closes, so leaving the page early still counts as
      // seen.
      void TableStorage.setStorage(storagekeys.GUIDE_ORDER_QVTABLE, 'true')
    })
  }, [isWanted])
  useEffect(() => {
    if (!isShown) return
    const timer = setTimeout(() => setShown(false), shownFor)
    // Stops the timer when the bubble is tapped away or the page is left.
    return () => clearTimeout(timer)
  }, [isShown])
  // Losing isWanted hides the bubble but does not stop the timer, so it can return for the time
  // that remains.
  if (!isShown || !isWanted) return null
  return (
    <Pressable role="button" aria-label="关闭提示" style={styles.bubble} onPress={() => setShown(false)}>
      <Text style={styles.text}>点击“去下单”，餐厅才会开始制作</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  bubble: {
    alignSelf: 'flex-end',
    // Above the tip, which may stand there too.
    marginTop: ypx(-82),
    marginBottom: ypx(48),
    marginRight: ypx(16),
    paddingHorizontal: ypx(12),
    borderRadius: ypx(8),
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  text: { fontSize: ypx(13), lineHeight: ypx(34), color: colors.surface },
})
