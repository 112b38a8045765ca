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
import { elementOf, layoutTop } from '@/platform/element'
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
  /** What comes there later pushes the rows down again. */
  scrollToTop(): void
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
  /** Without it, to the top. */
  to?: RowAddress
  animated?: boolean
}

/** The row that the customer looks at first, and where it stands on the page. */
interface Reading {
  key: string
  itemIndex: number
  place: number
}

/** A longer way, in heights of the list, is not animated: every row on it would be drawn for nothing. */
const LONGEST_GLIDE = 1.5
/** Milliseconds that an animated way takes at most. */
const LONGEST_WAY = 700
/** A row of which less is seen, in heights of the list, is not in view. */
const SLIVER = 0.01

/**
 * A long list in sections with pinned headers. It measures no row, and draws only those near the screen. Once the
 * customer has scrolled or touched it, what comes or grows above the rows does not move them.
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
  /** Where the list begins on the page, and the sections in the list. */
  const tops = useRef({ list: 0, sections: pinnedInset })
  const isTouched = useRef(false)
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
    const top = offset.current - tops.current.sections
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
      scrollToTop: () => setJump({}),
    }),
    [],
  )

  function measureTops() {
    const list = scroller.current?.top() ?? 0
    tops.current = { list, sections: layoutTop(elementOf(sectionsView.current)) - list }
  }

  /** Where the row begins in the list; a first one below its section's header. */
  function placeInList(address: RowAddress) {
    const inSections = offsetOf(places, address)
    return inSections === undefined ? undefined : inSections + tops.current.sections
  }

  const addressOf = ({ key, itemIndex }: Reading): RowAddress => ({
    sectionIndex: sections.findIndex((section) => sectionKey(section) === key),
    itemIndex,
  })

  const isOnItsWay = () => performance.now() < arrival.current

  function firstRead(): RowAddress | undefined {
    if (reading.current && isOnItsWay()) return addressOf(reading.current)
    if (places.length === 0 || (offset.current <= 0 && !isTouched.current)) return undefined
    return rowAt(places, offset.current - tops.current.sections + pinnedInset)
  }

  function read(row = firstRead()) {
    const inList = row && placeInList(row)
    reading.current =
      row && inList !== undefined
        ? {
            key: sectionKey(sections[row.sectionIndex]),
            itemIndex: row.itemIndex,
            place: tops.current.list + inList - offset.current,
          }
        : undefined
  }

  function scrollTo(target: number, animated = false) {
    scroller.current?.scrollTo(target, { animated })
    offset.current = scroller.current?.offset() ?? 0
  }

  function makeJump({ to, animated }: Jump) {
    measureTops()
    const inList = to ? placeInList(to) : pinnedInset
    if (inList === undefined) return
    // Rounded up, so that no hair of the row before stays in view.
    const target = Math.ceil(inList - pinnedInset - 0.01)
    const glides = animated && Math.abs(target - offset.current) <= LONGEST_GLIDE * height
    arrival.current = glides ? performance.now() + LONGEST_WAY : 0
    isTouched.current = to !== undefined
    scrollTo(target, glides)
    read(glides ? to : undefined)
  }

  function keepPlace() {
    const inList = reading.current && placeInList(addressOf(reading.current))
    if (reading.current && inList !== undefined) {
      const place = isOnItsWay() ? tops.current.list + pinnedInset : reading.current.place
      const way = tops.current.list + inList - place - offset.current
      if (Math.abs(way) > 0.5) scrollTo((scroller.current?.offset() ?? 0) + way)
    }
    read()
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

  function onResize() {
    // A page that is out of sight has no size at all.
    if (!scroller.current?.height()) return
    const before = tops.current
    measureTops()
    if (tops.current.list === before.list && tops.current.sections === before.sections) return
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
      onResize={onResize}
      onScrollBeginDrag={(y) => {
        arrival.current = 0
        onScrollBeginDrag?.(y)
      }}
      onScroll={(y) => {
        offset.current = y
        read()
        follow()
        onScroll?.(y)
        tellRowsInView()
      }}
    >
      {above}
      <View
        style={styles.columns}
        onTouchStart={() => {
          isTouched.current = true
          read()
        }}
      >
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
