import { useState } from 'react'
import type { View } from 'react-native'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { layoutMeasure } from '@/qv/common-components/advanced/layoutMeasure'
import { WINDOW_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import type { FlyPointHandle } from '@/qv/common-components/common/fly-point/QVFlyPoint'
import bankCoupon from './pictures/bankCoupon.svg'
import redPacket from './pictures/redPacket.svg'
import vGold from './pictures/vGold.svg'

const pictures = { redPacket, vGold, bankCoupon }
type RowKind = keyof typeof pictures

function createFlyPoint() {
  const rows: Partial<Record<RowKind, View | null>> = {}
  let launcher: FlyPointHandle | null = null
  return {
    launcherRef(handle: FlyPointHandle | null) {
      launcher = handle
    },
    /** For the right-hand part of a row, where its flight starts. */
    rowRef: (kind: RowKind) => (view: View | null) => {
      rows[kind] = view
    },
    async goFlyPoint(kind: RowKind) {
      const row = await layoutMeasure.getLayout(rows[kind])
      if (!row) return
      launcher?.start(
        { x: row.pageX + row.width - 20, y: row.pageY + row.height / 2, image: pictures[kind] },
        { x: rpx(245), y: WINDOW_HEIGHT - rpx(150) - (env.isIPhoneX ? 30 : 0) },
      )
    },
  }
}

export type FlyPoint = ReturnType<typeof createFlyPoint>

/** A discount that the customer picks flies from its row to the amount in the checkout bar. */
export const useFlyPoint = () => useState(createFlyPoint)[0]
