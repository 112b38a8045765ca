/*
 * Lets the customer pick the size of the company from a sheet of radio rows. The owner opens it
 * through the ref and keeps the chosen value; a press on a row reports the option and closes the
 * sheet, with no step to confirm.
 */
import type { RefObject } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { PopupHeader } from '@/qv/stores/components/PopupHeader'
import { scales } from './applyForm'

interface ScalePickerProps {
  /**
   * Made by the owner and passed on to SlideLayer, so one handle serves the page for opening and
   * this component for closing.
   */
  ref: RefObject<SlideLayerHandle | null>
  /**
   * Compared with each option by its exact text; a value that is not among scales leaves every
   * radio unselected.
   */
  scale: string
  onSendPickerValue(scale: string): void
}

export function ScalePicker({ ref, scale, onSendPickerValue }: ScalePickerProps) {
  // Reads the handle at the moment of the press, and does nothing if the layer is not mounted.
  const close = () => ref.current?.closeAction()
  return (
    <SlideLayer ref={ref}>
      <View style={styles.sheet}>
        <PopupHeader title="企业规模" onClose={close} />
        <View role="radiogroup" style={styles.list}>
          {scales.map((option) => (
            <Pressable
              key={option}
              role="radio"
              aria-checked={option === scale}
              style={styles.row}
              onPress={() => {
                // Sent on every press, even when the option is the one already chosen.
                onSendPickerValue(option)
                close()
              }}
            >
              <QVRadio isSelected={option === scale} />
              <Text style={styles.text}>{option}</Text>
            </Pressable>
          ))}
        </View>
        <SafeArea />
      </View>
    </SlideLayer>
  )
}

const styles = StyleSheet.create({
  sheet: {
    width: ypx(375),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  list: { paddingHorizontal: ypx(16), paddingBottom: ypx(12) },
  row: { flexDirection: 'row', alignItems: 'center', gap: ypx(10), height: ypx(48) },
  text: { fontSize: ypx(16), color: '#333' },
})
