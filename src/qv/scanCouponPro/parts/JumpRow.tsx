/*
 * Shows the campaign's further links as captioned pictures under an optional heading. It knows
 * nothing of where they lead: a press hands the whole entry to the owner, which opens the link.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { JumpEntry } from '@/qv/scanCouponPro/wire'

interface JumpRowProps {
  /**
   * Without a title, or with an empty one, the heading and both its lines are left out.
   */
  title?: string
  /**
   * The text is the caption and also the key of the entry, so two entries with the same text would
   * clash.
   */
  entries: JumpEntry[]
  onPress: (entry: JumpEntry) => void
}

/** Leads on from the campaign: three pictures in a row, under a heading. */
export const JumpRow = ({ title, entries, onPress }: JumpRowProps) => (
  <View>
    {!!title && (
      <View style={styles.heading}>
        <View style={styles.line} />
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <View style={styles.line} />
      </View>
    )}
    <View style={styles.row}>
      {entries.map((entry) => (
        <ThrottleButton key={entry.text} style={styles.entry} onClick={() => onPress(entry)}>
          <NetworkImage src={entry.picture} style={styles.picture} />
          <Text numberOfLines={1} style={styles.caption}>
            {entry.text}
          </Text>
        </ThrottleButton>
      ))}
    </View>
  </View>
)

/**
 * Three entries of 33.33% make 99.99% and fit into one row; a fourth wraps to the next. The large
 * lower margin belongs to the row and so scrolls with it.
 */
const styles = StyleSheet.create({
  heading: { marginTop: ypx(20), flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  title: { marginHorizontal: ypx(8), color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
  line: { width: ypx(27), height: 0.5, backgroundColor: '#ccc' },
  row: { flexDirection: 'row', flexWrap: 'wrap', marginTop: ypx(20), marginBottom: ypx(60) },
  entry: { width: '33.33%', alignItems: 'center' },
  picture: { width: ypx(80), height: ypx(80), borderRadius: ypx(12) },
  caption: { marginTop: ypx(3), color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
})
