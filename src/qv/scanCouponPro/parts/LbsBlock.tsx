/*
 * Tells the customer which place the campaign has found for their position, and offers a way on
 * when that takes long or fails. The place comes from the scanCouponPro store; a timer here
 * notices a slow search. The words and the button both follow from these two. A press either
 * starts the search again through onRefresh or leads to the settings through onOpenSettings.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Marquee } from '@/common/marketing/Marquee'
import { drawnPicture } from '@/platform/components/CachedImage'
import { LinearGradient } from '@/platform/components/LinearGradient'

const pin = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" fill="none" stroke="#fff" stroke-width="2.200" stroke-linejoin="round"><path d="M12 22c5-6 7-9 7-13a7 7 0 0 0-14 0c0 4 2 7 7 13z"/><circle cx="12" cy="9" r="2.500"/></svg>',
)

/**
 * Transparent at the start and half black at the end, laid over the right edge of the bar.
 */
const fade = [
  { offset: 0, color: '#000', opacity: 0 },
  { offset: 1, color: '#000', opacity: 0.5 },
]

/** Who looks at the search for longer is offered to start it anew. */
const patience = 6000

interface LbsBlockProps {
  onRefresh: () => void
  onOpenSettings: () => void
}

/** The place for which the campaign gives its coupons, as the customer's position has it. */
export function LbsBlock({ onRefresh, onOpenSettings }: LbsBlockProps) {
  const { openLocation, lbsName } = useAppSelector(({ scanCouponPro }) => scanCouponPro.lbsInfo)
  // lbsName has three meanings: null says that no place was found, undefined or an empty text that
  // the search goes on, and other text is the place itself.
  const isLost = lbsName === null
  const isSearching = !lbsName && !isLost
  // Counts the searches begun by a press. Its value is never shown; a change makes the effect
  // below start a new timer although isSearching stays true.
  const [searches, setSearches] = useState(0)
  const [isSlow, setSlow] = useState(false)
  // biome-ignore lint/correctness/useExhaustiveDependencies: anew for each search
  useEffect(() => {
    // The timer runs just during a search. Its cleanup runs when a place is found, the search
    // fails, a new one is begun or the block goes away; it stops the timer and takes isSlow back,
    // so an old search can't mark a new one as slow.
    if (!isSearching) return
    const timer = setTimeout(() => setSlow(true), patience)
    return () => {
      clearTimeout(timer)
      setSlow(false)
    }
  }, [isSearching, searches])
  // After 6000 ms without an answer '正在定位…' becomes '暂时没有定位到你', and the button appears with it.
  // Once the search is over the button depends on openLocation.
  const words = isLost ? '附近没有找到活动餐厅' : lbsName || (isSlow ? '暂时没有定位到你' : '正在定位…')

  // Raising the count resets isSlow through the effect's cleanup, so during a slow search the
  // button goes away and the customer gets another full wait before it returns.
  function searchAgain() {
    setSearches(searches + 1)
    onRefresh()
  }
  return (
    <View role="status" aria-label={words} style={styles.bar}>
      <View style={styles.content}>
        <Marquee
          text={words}
          forceMarquee={false}
          delayTime={1500}
          style={styles.marquee}
          textStyle={styles.name}
        />
        {(isSlow || (openLocation && !isSearching)) && (
          <ThrottleButton style={styles.button} onClick={isLost ? onOpenSettings : searchAgain}>
            <Text style={styles.buttonText}>{isLost ? '定位设置' : '重新定位'}</Text>
            <NetworkImage src={pin} needDefaultImage={false} style={styles.icon} />
          </ThrottleButton>
        )}
        <LinearGradient stops={fade} style={styles.fade} />
      </View>
    </View>
  )
}

/**
 * The fade lies over the bar's end but takes no touches, and the button's zIndex lifts it above
 * the fade. The radius of 17 is half the height of 34, which makes the ends round.
 */
const styles = StyleSheet.create({
  bar: { height: ypx(34), marginBottom: ypx(16), alignItems: 'center' },
  content: {
    width: ypx(256),
    height: ypx(34),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: ypx(17),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  marquee: { width: ypx(130), height: ypx(18) },
  name: { color: colors.surface, fontSize: ypx(13), lineHeight: ypx(18) },
  button: {
    zIndex: 1,
    height: ypx(20),
    marginLeft: ypx(11),
    paddingLeft: ypx(10),
    paddingRight: ypx(8),
    paddingVertical: ypx(1),
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: ypx(10),
    backgroundColor: colors.kitRed,
  },
  buttonText: { color: colors.surface, fontSize: ypx(11) },
  icon: { width: ypx(12), height: ypx(12), marginLeft: ypx(4) },
  fade: {
    position: 'absolute',
    right: 0,
    width: ypx(53),
    height: ypx(34),
    borderTopRightRadius: ypx(17),
    borderBottomRightRadius: ypx(17),
    pointerEvents: 'none',
  },
})
