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
  /** The heights of `above` and `header` together. */
  sectionsTop?: number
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

/** A longer way, in heights of the list, is not animated: every row on it would be drawn for nothing. */
const LONGEST_GLIDE = 1.5
/** A row of which less is seen, in heights of the list, is not in view. */
const SLIVER = 0.01

/** A long list in sections with pinned headers. It measures no row, and draws only those near the screen. */
export function SectionedList<Data extends ListSection>({
  ref,
  sections,
  sectionKey,
  heights,
  above,
  beside,
  header,
  footer,
  sectionsTop = 0,
  pinnedInset = 0,
  itemKey,
  renderItem,
  renderSectionHeader,
  renderSectionFooter,
  onRowsInView,
  onScroll,
  ...scrolling
}: SectionedListProps<Data>) {
  const scroller = useRef<DragScrollHandle>(null)
  const offset = useRef(0)
  const [height, setHeight] = useState(() => Dimensions.get('window').height || window.innerHeight)
  // Known with the first drawing; the layout event would have the list drawn once more.
  useLayoutEffect(() => setHeight((assumed) => scroller.current?.height() || assumed), [])
  const places = useMemo(() => layOutSections(sections, heights), [sections, heights])

  function getSeen() {
    const top = offset.current - sectionsTop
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

  function makeJump({ to, animated }: Jump) {
    const inSections = typeof to === 'number' ? to - sectionsTop + pinnedInset : offsetOf(places, to)
    if (inSections === undefined || !scroller.current) return
    // Rounded up, so that no hair of the row before stays in view.
    const target = Math.ceil(inSections + sectionsTop - pinnedInset - 0.01)
    const isNear = Math.abs(target - offset.current) <= LONGEST_GLIDE * height
    scroller.current.scrollTo(target, { animated: animated && isNear })
    offset.current = scroller.current.offset()
  }

  useLayoutEffect(() => {
    if (jump && jump !== lastJump.current) makeJump(jump)
    lastJump.current = jump
    follow()
    tellRowsInView()
  })

  const room = offset.current < sectionsTop ? (places[0]?.height ?? 0) : 0
  const sectionsView = useRoomAtTop(sections.slice(0, 2).map(sectionKey), room)

  const last = places.at(-1)
  return (
    <DragScrollView
      {...scrolling}
      ref={scroller}
      onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setHeight(layout.height)}
      onScroll={(y) => {
        offset.current = y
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
