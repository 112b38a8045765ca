import type { ReactNode } from 'react'
import { Header } from '@/common/base-components/Header'
import { nav } from '@/common/base-core/nav'
import { tracker } from '@/common/tracking/tracker'

function back() {
  tracker.onClickEvent('couponpackage_back', null, { id: 'default' })
  nav.navigateBack()
}

export function WalletHeader({ right }: { right?: ReactNode }) {
  return (
    <Header
      title="优惠券"
      color="#111"
      leftIcon="#111"
      onLeftClick={back}
      showCustomRight={Boolean(right)}
      renderRight={() => right}
    />
  )
}
