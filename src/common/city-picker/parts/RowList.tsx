import {
  Fragment,
  memo,
  type ReactNode,
  type Ref,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
} from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { screen } from '@/common/base-core/metrics'

export interface Row {
  key: string
  /** What the drawn row takes, with its distance to the next. */
  height: number
}

export interface RowListHandle {
  scrollToRow(index: number): void
}

interface RowListProps<OneRow extends Row> {
  ref?: Ref<RowListHandle>
  rows: readonly OneRow[]
  renderRow: (row: OneRow) => ReactNode
}

interface Block<OneRow> {
  top: number
  height: number
  rows: OneRow[]
}

const rowsPerBlock = 5

function inBlocks<OneRow extends Row>(rows: readonly OneRow[]): Block<OneRow>[] {
  const blocks: Block<OneRow>[] = []
  let top = 0
  for (let first = 0; first < rows.length; first += rowsPerBlock) {
    const own = rows.slice(first, first + rowsPerBlock)
    const height = heightOf(own)
    blocks.push({ top, height, rows: own })
    top += height
  }
  return blocks
}

const heightOf = (rows: readonly Row[]) => rows.reduce((sum, { height }) => sum + height, 0)

/**
 * A long list of rows whose heights are known. Rows come and go in blocks, so that most moments of a scroll
 * change nothing; what lies within a window's height of the seen part is drawn ahead of the finger.
 */
export function RowList<OneRow extends Row>({ ref, rows, renderRow }: RowListProps<OneRow>) {
  const blocks = useMemo(() => inBlocks(rows), [rows])
  const [place, setPlace] = useState({ top: 0, jump: false })
  const scroller = useRef<ScrollView>(null)

  const jump = (top: number) => setPlace({ top, jump: true })
  useImperativeHandle(ref, () => ({ scrollToRow: (index) => jump(heightOf(rows.slice(0, index))) }), [rows])

  // The rows at the goal are drawn before the list moves there.
  useLayoutEffect(() => {
    if (place.jump) scroller.current?.scrollTo({ y: place.top, animated: false })
  }, [place])

  const isNear = ({ top, height }: Block<OneRow>, seen: number) =>
    top + height > seen - screen.height && top < seen + 2 * screen.height
  const near = blocks.filter((block) => isNear(block, place.top))

  return (
    <ScrollView
      ref={scroller}
      scrollEventThrottle={1}
      onScroll={({ nativeEvent }) => {
        const { y } = nativeEvent.contentOffset
        if (blocks.some((block) => isNear(block, y) !== near.includes(block)))
          setPlace({ top: y, jump: false })
      }}
    >
      <View style={{ height: heightOf(rows) }}>
        {near.map((block) => (
          <BlockView key={block.top} block={block} renderRow={renderRow} />
        ))}
      </View>
    </ScrollView>
  )
}

interface BlockViewProps {
  block: Block<any>
  renderRow: (row: any) => ReactNode
}

const BlockView = memo(function BlockView({ block: { top, height, rows }, renderRow }: BlockViewProps) {
  return (
    <View style={[styles.block, { top, height }]}>
      {rows.map((row) => (
        <Fragment key={row.key}>{renderRow(row)}</Fragment>
      ))}
    </View>
  )
})

const styles = StyleSheet.create({
  block: { position: 'absolute', left: 0, right: 0 },
})
