import type { ReactNode } from 'react'
import { ModalWrapper } from '@/common/base-components/ModalWrapper'
import { register } from '@/common/base-core/moduleRegistry'
import { dimmed } from './dimmed'

/** Its content in the middle of the dimmed screen; its owner takes it away. */
export function ModalSpecial({ children }: { children?: ReactNode }) {
  return (
    <ModalWrapper zIndex={198} wrapStyle={dimmed} useBackHandler={false}>
      {children}
    </ModalWrapper>
  )
}

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentModalSpecial', { default: ModalSpecial })
