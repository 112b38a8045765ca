/*
 * Lists bank offers beneath the UnionPay row, two at first and the rest on request. Unfolding is
 * kept in local state and has no way back, so the list folds again only when the component is
 * mounted anew.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { BankOffer } from '@/common/ads/wire'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { shared } from './look'
import { MoreRow } from './MoreRow'

/** What the banks offer to those who pay through UnionPay. */
export function UnionpayChildPay({ payList }: { payList: BankOffer[] }) {
  const [isExpanded, setExpanded] = useState(false)
  // Offers without a slogan go before the cut and the count: of five with one blank, four remain,
  // two are shown, and the tap that reveals all four also removes the "more" row.
  const offers = payList.filter(({ slogan }) => slogan)
  const shown = isExpanded ? offers : offers.slice(0, 2)
  // The bank name is the key, so a bank should appear only once in the list.
  return (
    <>
      {shown.map(({ bank, slogan, icon }) => (
        <View key={bank} style={[shared.row, styles.offer]}>
          <NetworkImage src={icon} needDefaultImage={false} style={styles.icon} />
          <Text numberOfLines={1} style={styles.bank}>
            {bank}
          </Text>
          <Text numberOfLines={1} style={[shared.tag, styles.slogan]}>
            {slogan}
          </Text>
        </View>
      ))}
      {shown.length < offers.length && <MoreRow title="展开更多" onPress={() => setExpanded(true)} />}
    </>
  )
}

const styles = StyleSheet.create({
  offer: { paddingBottom: ypx(10), paddingLeft: ypx(52), paddingRight: ypx(14), gap: ypx(6) },
  icon: { width: ypx(24), height: ypx(24) },
  bank: { color: colors.text, fontSize: ypx(13), fontWeight: '600' },
  slogan: { alignSelf: 'center', flexShrink: 1 },
})
