/*
 * Draws the row of tags above the menu and keeps which one is chosen. The choice is held here, so
 * that a tap shows at once, and is replaced whenever the page passes another first id. A tap goes
 * through `choose`, which tells the page and scrolls the list back; events from elsewhere can
 * reset the choice or pick one certain tag. A separate hook slides the row in until one slide has
 * run to its end.
 */
import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { layoutService } from '@/common/base-core/layoutService'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { elementOf } from '@/platform/element'
import { useEvent } from '@/platform/events'
import { wantsMotion } from '@/platform/motion'
import { exposureOf } from '@/qv/common-components/advanced/menu-card/menuCardTracking'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { GLOBAL_FILTER, getGlobalFilterHeight } from './constants'
import type { FilterBarProps } from './menuListProps'
import type { GlobalFilterTag, OptionId } from './menuSection'
import { trackingOf } from './menuTracking'
import { TrackedButton } from './TrackedButton'

declare module '@/platform/events' {
  interface AppEvents {
    'global-filter-reset': [scrollsBack?: boolean]
    'to-menu-zunbar': []
    'global-filter-animation-delay': [wish?: { delay?: number }]
  }
}

interface GlobalFilterBarProps extends FilterBarProps {
  filterArr?: GlobalFilterTag[]
  storeCode?: string
  /** The list goes back to its first product. */
  resetScroll?(): void
}

const noTags: GlobalFilterTag[] = []
const EXPERIMENT = 'menu_menuFilterNewProductAB'

/** The tags that filter the whole menu; one is chosen at a time. */
export function GlobalFilterBar(props: GlobalFilterBarProps) {
  const {
    filterArr = noTags,
    storeCode,
    fVersion,
    menuFilterAb,
    isTakeout,
    filterChange,
    resetScroll,
  } = props
  const pagesId = props.gFselectedIds?.[0] ?? GLOBAL_FILTER.ALL
  // `firstFilterItem` counts only on the first drawing; later the choice follows taps, events and
  // changes of `pagesId`.
  const [selectedId, setSelectedId] = useState<OptionId>(props.firstFilterItem?.id ?? pagesId)
  const [lastPagesId, setLastPagesId] = useState(pagesId)
  // Compares with the page's last id, not with the chosen one, so a tap holds while the page still
  // passes the old id. Setting state while drawing makes React draw again at once; `lastPagesId`
  // has to be set along with it, or this would repeat without end.
  if (pagesId !== lastPagesId) {
    setLastPagesId(pagesId)
    setSelectedId(pagesId)
  }

  const row = useRef<DragScrollHandle>(null)
  // This is -1 when no tag has the chosen id, which `showTag` treats like the first tag.
  const selectedIndex = filterArr.findIndex(({ id }) => id === selectedId)
  // Other tags start at their beginning, unless one further on is chosen.
  const ids = filterArr.map(({ id }) => id).join()
  // biome-ignore lint/correctness/useExhaustiveDependencies: it is the other tags that matter
  useEffect(() => showTag(row.current, selectedIndex), [selectedIndex, ids])
  const slider = useSlideIn(filterArr.length > 0)

  function choose(tag: GlobalFilterTag) {
    // A second tap on the chosen tag does nothing, except on the one for the whole menu, which
    // filters and scrolls again.
    if (tag.id === selectedId && tag.id !== GLOBAL_FILTER.ALL) return
    setSelectedId(tag.id)
    filterChange?.([tag.id], tag)
    resetScroll?.()
  }

  // Moves only the mark and, if asked, the list; `filterChange` is not called, so the sender has
  // to see to the page's own filter.
  useEvent('global-filter-reset', (scrollsBack?: boolean) => {
    setSelectedId(GLOBAL_FILTER.ALL)
    if (scrollsBack) resetScroll?.()
  })
  useEvent('to-menu-zunbar', () => {
    // The id is converted for the comparison, so one that is written as a string matches too.
    const tag = filterArr.find(({ id }) => Number(id) === GLOBAL_FILTER.ZUN)
    if (!tag) return
    // `choose` returns early for the tag that is already chosen, so the list is scrolled from
    // here.
    if (tag.id === selectedId) resetScroll?.()
    else choose(tag)
    // The effect above runs only when the index or the tags change; this also brings back a chosen
    // tag that the customer has moved out of sight.
    showTag(row.current, filterArr.indexOf(tag))
    layoutService.toast({ message: `已为您筛选出${tag.filterName}餐品`, duration: 1500 })
  })

  const color = ThemeColorManager.getPrimaryColor()
  // Spreading counts whole characters, not UTF-16 units. No tags or an empty name gives 0 and so
  // no indent.
  const startsShort = [1, 2].includes([...(filterArr[0]?.filterName?.trim() ?? '')].length)
  const isLow = isTakeout || filterArr.some((tag) => tag.isZdkHorizontalMenu)
  // Until `menuFilterAb` is known the exposure is off, as an undefined value would otherwise be
  // reported as group "A".
  return (
    <ExView
      enable={menuFilterAb !== undefined}
      expInfo={exposureOf(trackingOf(EXPERIMENT, EXPERIMENT, { abtype: menuFilterAb ? 'B' : 'A' }))}
      style={styles.bar}
    >
      <View ref={slider} style={styles.slider}>
        <DragScrollView
          ref={row}
          horizontal
          role="tablist"
          aria-label="筛选"
          contentContainerStyle={[styles.row, startsShort && styles.indented, isLow && styles.low]}
        >
          {filterArr.map((tag) => (
            <TrackedButton
              key={tag.id}
              role="tab"
              aria-selected={tag.id === selectedId}
              tracking={trackingOf('menu_filtertags', tag.id, {
                tag: tag.filterName,
                storecode: storeCode,
                fversion: fVersion,
              })}
              style={styles.tag}
              onPress={() => choose(tag)}
            >
              <Text style={[styles.name, tag.id === selectedId && styles.selected]}>{tag.filterName}</Text>
              {tag.id === selectedId && <View style={[styles.mark, { backgroundColor: color }]} />}
              {!!tag.bubble && (
                <View style={styles.bubblePlace}>
                  <Text numberOfLines={1} style={[styles.bubble, { backgroundColor: color }]}>
                    {tag.bubble}
                  </Text>
                </View>
              )}
            </TrackedButton>
          ))}
        </DragScrollView>
        <LinearGradient stops={fade} style={styles.fade} />
      </View>
    </ExView>
  )
}

/** The tag before it comes to the left edge. */
function showTag(row: DragScrollHandle | null, index: number) {
  // One step is the width of a tag with two full-width characters: 2 × 28 of text and 2 × 32 of
  // padding make 120. Index 3 scrolls to 240, while -1, 0 and 1 all stay at 0.
  row?.scrollTo(Math.max(0, index - 1) * rpx(120), { animated: true })
}

/** The first tags slide in from the right, which shows that the row can be moved. */
function useSlideIn(hasTags: boolean) {
  const view = useRef<View>(null)
  // A ref, since the end of the slide must be remembered without drawing again.
  const isOver = useRef(false)
  const [delay, setDelay] = useState(10)
  // Another delay runs the effect below again: a slide that has not ended is cancelled and begins
  // anew with it. Without a wish the delay is 20 ms.
  useEvent('global-filter-animation-delay', (wish?: { delay?: number }) => setDelay(wish?.delay ?? 20))
  // A layout effect runs before the browser paints, and the backwards fill holds the first place
  // during the delay, so the tags are not seen at rest before they slide.
  useLayoutEffect(() => {
    if (!hasTags || isOver.current || !wantsMotion()) return
    // With offsets over 500 ms the row comes from 750 at the right to its place at 250 ms, swings
    // out by 40 at 375 ms and rests at 500 ms.
    const places = [rpx(750), 0, 40, 0].map((x) => `translateX(${x}px)`)
    // It begins with the menu's first frame, so it asks nothing that would have the page laid out before.
    const sliding = elementOf(view.current)?.animate?.(
      { transform: places, offset: [0, 0.5, 0.75, 1], easing: 'ease' },
      { duration: 500, delay, fill: 'backwards' },
    )
    if (!sliding) return
    // Cancelling does not fire this, so only a slide that ran to its end prevents the next one.
    sliding.onfinish = () => {
      isOver.current = true
    }
    return () => sliding.cancel()
  }, [hasTags, delay])
  return view
}

/**
 * Lies over the last 52 of the row, which has the same padding at its end, so the last tag can be
 * scrolled clear of it.
 */
const fade = [
  { offset: 0, color: colors.surface, opacity: 0 },
  { offset: 1, color: colors.surface, opacity: 1 },
]

/** Half the way between two tags; it takes taps for each of them. */
const AROUND = 32

/**
 * A chosen name grows without shifting its middle line: 2 + 36 / 2 and 0 + 40 / 2 are both 20. The
 * bubble starts 20 before the end of the text, since the padding of 32 lies between the text and
 * the tag's edge.
 */
const styles = StyleSheet.create({
  bar: { height: rpx(getGlobalFilterHeight()), overflow: 'hidden' },
  slider: { flex: 1 },
  row: { paddingRight: rpx(52) },
  indented: { paddingLeft: rpx(48 - AROUND) },
  low: { paddingTop: rpx(10) },
  tag: { alignItems: 'center', height: rpx(92), paddingTop: rpx(30), paddingHorizontal: rpx(AROUND) },
  name: {
    marginTop: rpx(2),
    fontSize: rpx(28),
    lineHeight: rpx(36),
    fontWeight: '500',
    color: colors.textSoft,
  },
  selected: { marginTop: 0, fontSize: rpx(32), lineHeight: rpx(40), fontWeight: '600', color: '#000000' },
  mark: { width: rpx(56), height: rpx(8), marginTop: rpx(4), borderRadius: rpx(4) },
  bubblePlace: {
    position: 'absolute',
    top: rpx(4),
    left: '100%',
    marginLeft: rpx(-AROUND - 20),
    width: rpx(130),
    pointerEvents: 'none',
  },
  bubble: {
    alignSelf: 'flex-start',
    paddingHorizontal: rpx(8),
    borderRadius: rpx(14),
    borderBottomLeftRadius: 0,
    fontSize: rpx(18),
    lineHeight: rpx(28),
    color: colors.surface,
  },
  fade: { position: 'absolute', top: 0, right: 0, width: rpx(52), height: rpx(92), pointerEvents: 'none' },
})
