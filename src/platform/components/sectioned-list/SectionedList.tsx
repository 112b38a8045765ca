import {
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { Dimensions, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import type { ScrollEvents } from '@/platform/components/drag-scroll/scrollGestures'
import { pinnedAt } from './pinnedAt'
import { Section, type SectionRenderers } from './Section'
import {
  itemsIn,
  type ListSection,
  layOutSections,
  offsetOf,
  type RowAddress,
  type RowHeights,
  rowAt,
} from './sectionLayout'
import { useDrawnBand } from './useDrawnBand'
import { useRoomAtTop } from './useRoomAtTop'

/** Both wait for the list's next drawing, so that they go by sections that were changed just before. */
export interface SectionedListHandle {
  /** The item comes to stand right under its section's pinned header. A section that is not there is ignored. */
  scrollToItem(address: RowAddress, options?: { animated?: boolean }): void
  scrollToOffset(offset: number, options?: { animated?: boolean }): void
}

export interface RowsInView {
  first: RowAddress
  last: RowAddress
}

interface SectionedListProps<Data extends ListSection> extends SectionRenderers<Data>, ScrollEvents {
  ref?: Ref<SectionedListHandle>
  sections: readonly Data[]
  sectionKey(section: Data): string
  /** Another record lays the list out anew. */
  heights: RowHeights<Data>
  /** Across the whole width, before everything else. Its views may pin themselves with `pinnedAt`. */
  above?: ReactNode
  /** Pinned at the left of the sections, and as high as what is seen of them. */
  beside?: ReactNode
  /** Before the first section and after the last. */
  header?: ReactNode
  footer?: ReactNode
  /** How much of the list's top is covered; the headers are pinned below that. */
  pinnedInset?: number
  onRowsInView?(rows: RowsInView): void
  style?: StyleProp<ViewStyle>
  'aria-label'?: string
}

interface Jump {
  to: RowAddress | number
  animated?: boolean
}

/** The row that the customer reads, and how far it is from standing right under its section's pinned header. */
interface Reading {
  key: string
  itemIndex: number
  gap: number
}

/** A longer way, in heights of the list, is not animated: every row on it would be drawn for nothing. */
const LONGEST_GLIDE = 1.5
/** Milliseconds that an animated way takes at most. */
const LONGEST_WAY = 700
/** A row of which less is seen, in heights of the list, is not in view. */
const SLIVER = 0.01

/**
 * A long list in sections with pinned headers. It measures no row, and draws only those near the screen. What comes or
 * grows above the rows that are read does not move them, unless the list stands at its top.
 */
export function SectionedList<Data extends ListSection>({
  ref,
  sections,
  sectionKey,
  heights,
  above,
  beside,
  header,
  footer,
  pinnedInset = 0,
  itemKey,
  renderItem,
  renderSectionHeader,
  renderSectionFooter,
  onRowsInView,
  onScroll,
  onScrollBeginDrag,
  ...scrolling
}: SectionedListProps<Data>) {
  const scroller = useRef<DragScrollHandle>(null)
  const offset = useRef(0)
  /** The heights of `above` and `header` together. */
  const sectionsTop = useRef(pinnedInset)
  const reading = useRef<Reading>(undefined)
  /** Until then the list may be on its way to the row. */
  const arrival = useRef(0)
  const [height, setHeight] = useState(() => Dimensions.get('window').height || window.innerHeight)
  // Known with the first drawing; the layout event would have the list drawn once more.
  useLayoutEffect(() => setHeight((assumed) => scroller.current?.height() || assumed), [])
  const places = useMemo(() => layOutSections(sections, heights), [sections, heights])

  const room = reading.current ? 0 : (places[0]?.height ?? 0)
  const sectionsView = useRoomAtTop(sections.slice(0, 2).map(sectionKey), room)

  function getSeen() {
    const top = offset.current - sectionsTop.current
    return { top, bottom: top + height }
  }
  const { band, follow } = useDrawnBand(places, getSeen)

  const toldRows = useRef('')
  function tellRowsInView() {
    if (!onRowsInView || places.length === 0) return
    const { top, bottom } = getSeen()
    const sliver = height * SLIVER
    const rows = { first: rowAt(places, top + pinnedInset + sliver), last: rowAt(places, bottom - sliver) }
    const told = JSON.stringify(rows)
    if (told === toldRows.current) return
    toldRows.current = told
    onRowsInView(rows)
  }

  const [jump, setJump] = useState<Jump>()
  const lastJump = useRef(jump)
  useImperativeHandle(
    ref,
    () => ({
      scrollToItem: (to, options) => setJump({ to, ...options }),
      scrollToOffset: (to, options) => setJump({ to, ...options }),
    }),
    [],
  )

  /** The offset that brings a row right under its section's pinned header. */
  function targetOf(address: RowAddress) {
    const inSections = offsetOf(places, address)
    return inSections === undefined ? undefined : inSections + sectionsTop.current - pinnedInset
  }

  const isOnItsWay = () => performance.now() < arrival.current

  const readingOf = ({ sectionIndex, itemIndex }: RowAddress): Reading => ({
    key: sectionKey(sections[sectionIndex]),
    itemIndex,
    gap: 0,
  })
  const addressOf = ({ key, itemIndex }: Reading): RowAddress => ({
    sectionIndex: sections.findIndex((section) => sectionKey(section) === key),
    itemIndex,
  })

  /** Nothing is held in its place while the list stands at its top. */
  function takeOffset(next: number) {
    offset.current = next
    const first = () =>
      next > 0 && places.length > 0
        ? rowAt(places, next - sectionsTop.current + pinnedInset)
        : { sectionIndex: -1, itemIndex: 0 }
    const row = isOnItsWay() && reading.current ? addressOf(reading.current) : first()
    const target = targetOf(row)
    reading.current = target === undefined ? undefined : { ...readingOf(row), gap: target - next }
  }

  const measureTop = () => scroller.current?.placeOf(sectionsView.current) ?? 0

  function makeJump({ to, animated }: Jump) {
    sectionsTop.current = measureTop()
    const target = typeof to === 'number' ? to : targetOf(to)
    if (target === undefined || !scroller.current) return
    const glides = animated && Math.abs(target - offset.current) <= LONGEST_GLIDE * height
    arrival.current = 0
    if (glides && typeof to !== 'number') {
      arrival.current = performance.now() + LONGEST_WAY
      reading.current = readingOf(to)
    }
    // Rounded up, so that no hair of the row before stays in view.
    scroller.current.scrollTo(Math.ceil(target - 0.01), { animated: glides })
    takeOffset(scroller.current.offset())
  }

  /** What has come or grown above the row that is read does not move it. */
  function keepPlace() {
    if (!scroller.current) return
    const target = reading.current && targetOf(addressOf(reading.current))
    if (reading.current && target !== undefined) {
      const gap = isOnItsWay() ? 0 : reading.current.gap
      const way = target - gap - offset.current
      if (Math.abs(way) > 0.5) scroller.current.scrollTo(scroller.current.offset() + way)
    }
    takeOffset(scroller.current.offset())
  }

  const laidOut = useRef(places)
  useLayoutEffect(() => {
    if (jump && jump !== lastJump.current) makeJump(jump)
    else if (places !== laidOut.current) keepPlace()
    lastJump.current = jump
    laidOut.current = places
    follow()
    tellRowsInView()
  })

  function onContentResize() {
    const top = measureTop()
    if (top === sectionsTop.current) return
    sectionsTop.current = top
    keepPlace()
    follow()
    tellRowsInView()
  }

  const last = places.at(-1)
  return (
    <DragScrollView
      {...scrolling}
      ref={scroller}
      onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setHeight(layout.height)}
      onContentResize={onContentResize}
      onScrollBeginDrag={(y) => {
        arrival.current = 0
        onScrollBeginDrag?.(y)
      }}
      onScroll={(y) => {
        takeOffset(y)
        follow()
        onScroll?.(y)
        tellRowsInView()
      }}
    >
      {above}
      <View style={styles.columns}>
        {beside && <View style={[pinnedAt(pinnedInset), { height: height - pinnedInset }]}>{beside}</View>}
        <View style={styles.main}>
          {header}
          <View ref={sectionsView} style={{ height: last ? last.top + last.height : 0 }}>
            {sections.map((section, index) => {
              const items = itemsIn(places[index], band)
              return (
                items && (
                  <Section
                    key={sectionKey(section)}
                    {...items}
                    section={section}
                    sectionIndex={index}
                    place={places[index]}
                    pinnedInset={pinnedInset}
                    itemKey={itemKey}
                    renderItem={renderItem}
                    renderSectionHeader={renderSectionHeader}
                    renderSectionFooter={renderSectionFooter}
                  />
                )
              )
            })}
          </View>
          {footer}
        </View>
      </View>
    </DragScrollView>
  )
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row' },
  main: { flex: 1 },
})
