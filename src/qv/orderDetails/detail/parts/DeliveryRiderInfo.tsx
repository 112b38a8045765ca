/*
 * Turns one text, whose parts are divided by "|", into a wrapping row of short red statements,
 * each followed by a check mark.
 */
import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/** What the rider has promised for the customer's safety. */
export function DeliveryRiderInfo({ healthInfo = [] }: { healthInfo?: { info?: string }[] }) {
  // No entry means no strip, title included. Of several entries the first alone is read: an info
  // of "A|B" gives the two statements A and B, and each is cut to six characters when drawn, while
  // its React key stays the uncut text.
  if (healthInfo.length === 0) return null
  return (
    <View style={styles.strip}>
      <Text style={styles.title}>承诺安全配送</Text>
      <View style={styles.statements}>
        {(healthInfo[0].info ?? '').split('|').map((statement) => (
          <View key={statement} style={styles.statement}>
            <Text style={styles.text}>{statement.slice(0, 6)}</Text>
            <QVIcon type="check" size={24} color={colors.kitRed} />
          </View>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  strip: { paddingTop: rpx(10), paddingHorizontal: rpx(32), backgroundColor: colors.page },
  title: { color: colors.kitRed, fontSize: rpx(22), fontWeight: '500' },
  statements: { flexDirection: 'row', flexWrap: 'wrap', columnGap: rpx(24), marginTop: rpx(4) },
  statement: { flexDirection: 'row', alignItems: 'center', marginBottom: rpx(6) },
  text: { color: colors.kitRed, fontSize: rpx(16) },
})
