import { Image, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { payTypeIcon } from '@/common/cashier/api/payTypeIcon'
import { shared } from '@/common/cashier/parts/look'
import { Unfolding } from '@/platform/components/Unfolding'
import { RechargeMealsEntry } from './parts/RechargeMealsEntry'
import type { Campaign } from './wire'

interface RechargeMealsSectionProps {
  list: Campaign[]
  accountBalance: number
  onOpenRechargePop: (offer: Campaign) => void
}

/** The offers to top up: under the balance's row, or on a card of their own while there is no balance. */
export function RechargeMealsSection({ list, accountBalance, onOpenRechargePop }: RechargeMealsSectionProps) {
  if (list.length === 0) return null
  return (
    <Unfolding>
      <View style={accountBalance === 0 && shared.card}>
        {accountBalance === 0 && (
          <View style={[shared.row, styles.head]}>
            <Image source={{ uri: payTypeIcon('balance') }} style={styles.icon} />
            <Text style={styles.notice}>公益、部分餐品不可使用余额</Text>
          </View>
        )}
        <View style={styles.dashes} />
        <RechargeMealsEntry list={list} onOpenRechargePop={onOpenRechargePop} />
      </View>
    </Unfolding>
  )
}

const styles = StyleSheet.create({
  head: { height: ypx(52), paddingLeft: ypx(10), gap: ypx(6) },
  icon: { width: ypx(36), height: ypx(36) },
  notice: { color: colors.textFaint, fontSize: ypx(12) },
  dashes: { marginHorizontal: ypx(13), borderTopWidth: 1, borderStyle: 'dashed', borderColor: colors.line },
})
