import { type ReactNode, type Ref, useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { type DragScrollHandle, DragScrollView } from '@/platform/components/drag-scroll/DragScrollView'
import type { FilterOption, OptionId } from '@/qv/common-components/menu-list/menuSection'

export interface ChipProps {
  ref?: Ref<View>
  option: FilterOption
  isSelected: boolean
}

interface ChipRowProps {
  /** Stands before the chips and does not scroll with them. */
  label?: string
  options: FilterOption[]
  selectedId?: OptionId
  /** By option id, the offset that shows its chip; without one the chip comes to the middle. */
  offsets?: Record<string, number>
  renderChip(chip: ChipProps): ReactNode
}

/** Chips side by side, scrolled so that the chosen one is in view. */
export function ChipRow({ label, options, selectedId, offsets, renderChip }: ChipRowProps) {
  const row = useRef<DragScrollHandle>(null)
  const selected = useRef<View>(null)
  const offset = offsets?.[String(selectedId)]
  useEffect(() => {
    if (offset !== undefined) row.current?.scrollTo(offset, { animated: true })
    else if (selectedId !== undefined) row.current?.center(selected.current)
  }, [selectedId, offset])

  return (
    <View style={styles.line}>
      {label && <Text style={styles.label}>{label}</Text>}
      <DragScrollView
        ref={row}
        horizontal
        role="tablist"
        aria-label={label}
        contentContainerStyle={styles.chips}
      >
        {options.map((option) => {
          const isSelected = option.id === selectedId
          return renderChip({ option, isSelected, ref: isSelected ? selected : undefined })
        })}
      </DragScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  label: { marginLeft: rpx(24), marginTop: rpx(6), fontSize: rpx(22), lineHeight: rpx(56), color: '#888' },
  chips: { gap: rpx(16), paddingLeft: rpx(20), paddingRight: rpx(24), paddingVertical: rpx(6) },
})
