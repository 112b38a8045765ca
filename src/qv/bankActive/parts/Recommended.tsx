import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { BankActivity } from '@/qv/bankActive/wire'

/** In units of the 750 wide design: one row, and each further one. */
const heights = { first: 312, row: 204, top: 102 }
const mostRows = 3

interface RecommendedProps {
  activities: BankActivity[]
  /** The grounds for one, two and three rows. */
  pictures: string[]
  onOpen(activity: BankActivity): void
}

/** What the editors recommend, two in a row. */
export function Recommended({ activities, pictures, onOpen }: RecommendedProps) {
  if (activities.length === 0) return null
  const rows = Math.min(Math.ceil(activities.length / 2), mostRows)
  return (
    <View style={[styles.block, { height: rpx(heights.first + (rows - 1) * heights.row) }]}>
      <NetworkImage src={pictures[rows - 1]} needDefaultImage={false} style={styles.ground} />
      <View style={styles.cards}>
        {activities.slice(0, rows * 2).map((activity) => (
          <Pressable
            key={activity.activityId}
            role="link"
            style={styles.card}
            onPress={() => onOpen(activity)}
          >
            <NetworkImage src={activity.bankLogo} style={styles.logo} />
            <View style={styles.words}>
              <Text numberOfLines={1} style={styles.bank}>
                {activity.bankName}
              </Text>
              <Text numberOfLines={2} style={styles.offer}>
                {activity.offer || activity.title}
              </Text>
            </View>
          </Pressable>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: {
    width: rpx(700),
    alignSelf: 'center',
    marginTop: rpx(32),
    overflow: 'hidden',
    borderRadius: rpx(16),
    backgroundColor: '#ffe9dd',
  },
  ground: { position: 'absolute', inset: 0, width: '100%', height: '100%' },
  cards: {
    position: 'absolute',
    top: rpx(heights.top),
    right: rpx(14),
    left: rpx(14),
    flexDirection: 'row',
    flexWrap: 'wrap',
  },
  card: {
    width: rpx(322),
    height: rpx(190),
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: rpx(7),
    marginBottom: rpx(14),
    paddingHorizontal: rpx(20),
    borderRadius: rpx(12),
    backgroundColor: colors.surface,
  },
  logo: { width: rpx(72), height: rpx(72), borderRadius: rpx(36) },
  words: { flex: 1, marginLeft: rpx(16) },
  bank: { fontSize: rpx(24), color: colors.textSoft },
  offer: { marginTop: rpx(8), fontSize: rpx(28), fontWeight: '600', color: colors.brand },
})
