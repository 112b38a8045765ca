import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { CityRecord } from '@/common/city-picker/cities'
import { Svg } from '@/platform/components/Svg'

interface LocatedCityProps {
  located?: CityRecord
  locating: boolean
  onLocate?: () => void
  onPick: (city: CityRecord) => void
}

/** Where the customer is, to be picked at once or looked for again. */
export function LocatedCity({ located, locating, onLocate, onPick }: LocatedCityProps) {
  const name = located?.[1] ?? '未获取到定位'
  return (
    <View style={styles.block}>
      <Text style={styles.caption}>当前定位城市</Text>
      <View style={styles.row}>
        <ThrottleButton disabled={!located} style={styles.city} onClick={() => located && onPick(located)}>
          <Text style={styles.name} numberOfLines={1}>
            {locating ? '定位中…' : name}
          </Text>
        </ThrottleButton>
        {onLocate && (
          <ThrottleButton style={styles.locate} onClick={onLocate}>
            <Svg
              viewBox="0 0 32 32"
              fill="none"
              stroke="#333"
              strokeWidth={2}
              strokeLinecap="round"
              style={styles.icon}
            >
              <path d="M16 3v5M16 24v5M3 16h5M24 16h5M16 8a8 8 0 1 0 0 16a8 8 0 1 0 0-16" />
              <circle cx="16" cy="16" r="2.5" fill="#333" stroke="none" />
            </Svg>
            <Text style={styles.again}>重新定位</Text>
          </ThrottleButton>
        )}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  block: { height: rpx(120), paddingTop: rpx(16), paddingHorizontal: rpx(32) },
  caption: { fontSize: rpx(24), color: colors.textFaint },
  // As high as there is room, so that a thumb finds what is in it.
  row: { flex: 1, flexDirection: 'row' },
  city: { flex: 1, justifyContent: 'center' },
  name: { fontSize: rpx(28), fontWeight: 'bold', color: '#333' },
  locate: { flexDirection: 'row', alignItems: 'center', gap: rpx(8) },
  icon: { width: rpx(32), height: rpx(32) },
  again: { fontSize: rpx(24), color: '#333333' },
})
