/*
 * Draws one section of a long list at places worked out beforehand, so nothing here is measured.
 * The list passes the range of items to draw; header, rows and footer then take their position and
 * height from the section's edges. Section and rows are memoized, so scrolling redraws a row only
 * when its own props change.
 */
import { memo, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { pinnedAt } from './pinnedAt'
import type { ItemOf, ListSection, RowAddress, SectionPlace } from './sectionLayout'

/**
 * Keep these functions the same between drawings: a new renderItem redraws the drawn rows in spite
 * of memo.
 */
export interface SectionRenderers<Data extends ListSection> {
  /** Unique in the item's section. */
  itemKey(item: ItemOf<Data>, index: number): string
  renderItem(item: ItemOf<Data>, address: RowAddress, section: Data): ReactNode
  /**
   * Called only if the layout gives the header a height above zero; the footer likewise.
   */
  renderSectionHeader?(section: Data, sectionIndex: number): ReactNode
  renderSectionFooter?(section: Data, sectionIndex: number): ReactNode
}

interface SectionProps extends SectionRenderers<ListSection> {
  section: ListSection
  sectionIndex: number
  place: SectionPlace
  pinnedInset: number
  /** The items that are drawn, without `to`. */
  from: number
  to: number
}

/** A section that is at least partly drawn. */
export const Section = memo(function Section(props: SectionProps) {
  const { section, sectionIndex, place, pinnedInset, from, to, itemKey, renderItem } = props
  // An edge is where an item begins, and the last one is where the footer begins. With edges [40,
  // 100, 160] and a height of 180, the header takes 40, two rows of 60 follow, and the footer gets
  // 20.
  const { edges, height, top } = place
  const footerTop = edges[section.data.length]
  return (
    <View style={[styles.placed, { top, height }]}>
      {edges[0] > 0 && (
        <View style={[styles.header, pinnedAt(pinnedInset), { height: edges[0] }]}>
          {props.renderSectionHeader?.(section, sectionIndex)}
        </View>
      )}
      {section.data.slice(from, to).map((item, nth) => (
        <Row
          key={itemKey(item, from + nth)}
          section={section}
          sectionIndex={sectionIndex}
          itemIndex={from + nth}
          place={place}
          renderItem={renderItem}
        />
      ))}
      {height > footerTop && (
        <View style={[styles.placed, { top: footerTop, height: height - footerTop }]}>
          {props.renderSectionFooter?.(section, sectionIndex)}
        </View>
      )}
    </View>
  )
})

type RowProps = RowAddress & Pick<SectionProps, 'section' | 'place' | 'renderItem'>

/** Stays as it is while its neighbours come and go. */
const Row = memo(function Row({ section, sectionIndex, itemIndex, place: { edges }, renderItem }: RowProps) {
  const top = edges[itemIndex]
  return (
    <View style={[styles.placed, styles.row, { top, height: edges[itemIndex + 1] - top }]}>
      {renderItem(section.data[itemIndex], { sectionIndex, itemIndex }, section)}
    </View>
  )
})

/**
 * The header needs its zIndex because the rows come later and would otherwise cover it while it is
 * pinned.
 */
const styles = StyleSheet.create({
  placed: { position: 'absolute', left: 0, right: 0 },
  header: { zIndex: 1 },
  // What changes in one row makes the browser lay out no other.
  row: { contain: 'size layout style' },
})
