/*
 * Draws one company as a pressable row: its name with the keywords handed to MarkedText, the city
 * where that helps, and an arrow. The row keeps nothing itself and gives the whole record back on
 * a press, so its callers need no lookup by code.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { Svg } from '@/platform/components/Svg'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { EnterpriseRecord } from '@/qv/enterprise/api/wire'
import { MarkedText } from '@/qv/stores/card/MarkedText'

export interface EnterpriseItemProps {
  data: EnterpriseRecord
  /**
   * What the shown rows were found with, which may lag behind the text being typed. Left out, it
   * is an empty string.
   */
  keywords?: string
  /** The whole country is searched, so the city tells companies apart. */
  globalSearch?: boolean
  onItemClick(data: EnterpriseRecord): void
}

export function EnterpriseItem({ data, keywords = '', globalSearch, onItemClick }: EnterpriseItemProps) {
  // The defaults cover fields that are undefined. An empty city name hides pin and label together,
  // and Boolean() keeps the empty string itself from being rendered, since React Native accepts
  // bare strings only inside Text.
  const { enterpriseName = '', cityName = '' } = data
  return (
    <Pressable role="button" style={styles.row} onPress={() => onItemClick(data)}>
      <MarkedText anyCase text={enterpriseName} keywords={keywords} style={styles.name} />
      {globalSearch && Boolean(cityName) && (
        <View style={styles.city}>
          <Svg width={ypx(9)} height={ypx(12)} viewBox="0 0 18 24" fill="none" stroke="#999" strokeWidth={2}>
            <path d="M9 22C4 16 2 12.500 2 9a7 7 0 0 1 14 0c0 3.500-2 7-7 13z" />
            <circle cx="9" cy="9" r="2.500" />
          </Svg>
          <Text style={styles.cityName}>{cityName}</Text>
        </View>
      )}
      <QVIcon type="arrow-right" size={32} color={colors.textFaint} />
    </Pressable>
  )
}

/**
 * The name takes the free width, which keeps city and arrow at the right edge whatever its length.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: ypx(15),
    paddingBottom: ypx(16),
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
  },
  name: { flex: 1, fontSize: ypx(15), lineHeight: ypx(21), color: '#333' },
  city: { flexDirection: 'row', alignItems: 'center', gap: ypx(3), marginLeft: ypx(10) },
  cityName: { fontSize: ypx(12), color: colors.textFaint },
})
