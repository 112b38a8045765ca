import { useEffect } from 'react'
import { View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { Unfolding } from '@/platform/components/Unfolding'
import { ornament } from '@/platform/ornament'
import { CloseDownBar } from '@/qv/ordering/ordering/CloseDownBar'
import { openCloseTipDown } from '@/qv/ordering/state/common/actions'

const AppendEntry = ornament(() => import('@/qv/ordering/append/AppendEntry'))

/** Its room is there before its script. */
const APPEND_BAR = 60

/** The store closes soon; an order can still be added to. */
export function MenuBars() {
  // The bars move when the marketing cube comes or goes, and start anew there.
  useEffect(openCloseTipDown, [])
  const canAppend = useAppSelector(({ cart_data }) => cart_data.appendInfo.isAppend)
  return (
    <>
      <CloseDownBar look="menu" />
      {canAppend && (
        <Unfolding>
          <View style={{ minHeight: rpx(APPEND_BAR) }}>
            <AppendEntry page="MENU" />
          </View>
        </Unfolding>
      )}
    </>
  )
}
