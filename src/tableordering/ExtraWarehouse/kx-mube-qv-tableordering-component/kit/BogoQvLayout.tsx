import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { register } from '@/common/base-core/moduleRegistry'
import { AiLayout, type AiLayoutProps } from './AiLayout'
import { dimmed } from './dimmed'
import { useOwnHandle } from './SlidingSheet'

/** `AiLayout` over a dimmed page. The customer's way back and a tap beside the sheet close it with `true`. */
export const BogoQvLayout = memo(function BogoQvLayout({ onRef, ...sheet }: AiLayoutProps<unknown[]>) {
  const [close, keepHandle] = useOwnHandle(onRef)
  const closeBeside = () => close(true)
  return (
    <ModalWrapper
      zIndex={403}
      wrapStyle={dimmed}
      style={styles.lowerEdge}
      onClick={closeBeside}
      onBack={closeBeside}
    >
      <AiLayout {...sheet} onRef={keepHandle} />
    </ModalWrapper>
  )
})

const styles = StyleSheet.create({
  lowerEdge: { position: 'absolute', bottom: 0, width: '100%' },
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentBogoQvLayoutIndexrn', {
  default: BogoQvLayout,
})
