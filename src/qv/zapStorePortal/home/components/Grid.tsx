import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import type { PortalItem } from '@/qv/storePortal/wire'

interface GridProps {
  entries: PortalItem[]
  onPress(entry: PortalItem): unknown
}

const perPage = 8

/** What there is to do, two rows a page; the pages scroll sideways. */
export function Grid({ entries, onPress }: GridProps) {
  const [current, setCurrent] = useState(0)
  const width = ypx(375)
  const pages = Array.from({ length: Math.ceil(entries.length / perPage) }, (_, page) =>
    entries.slice(page * perPage, (page + 1) * perPage),
  )
  if (pages.length === 0) return null
  return (
    <View style={styles.grid}>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={32}
        onScroll={({ nativeEvent }) => setCurrent(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {pages.map((page, index) => (
          <View key={index} style={styles.page}>
            {page.map((entry, place) => (
              <ThrottleButton
                key={place}
                accessibilityRole="link"
                style={styles.entry}
                onClick={() => onPress(entry)}
              >
                <NetworkImage
                  src={entry.path}
                  mode="aspectFit"
                  needDefaultImage={false}
                  style={styles.icon}
                />
                <Text numberOfLines={1} style={styles.label}>
                  {entry.title}
                </Text>
              </ThrottleButton>
            ))}
          </View>
        ))}
      </ScrollView>
      {pages.length > 1 && (
        <View style={styles.dots}>
          {pages.map((_, index) => (
            <View key={index} style={[styles.dot, index === current && styles.current]} />
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  grid: { paddingBottom: ypx(18) },
  page: {
    width: ypx(375),
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'flex-start',
    rowGap: ypx(12),
  },
  entry: { width: '25%', height: ypx(58), alignItems: 'center' },
  icon: { width: ypx(56), height: ypx(41) },
  label: {
    maxWidth: '92%',
    textAlign: 'center',
    fontSize: ypx(12),
    lineHeight: ypx(17),
    fontWeight: '500',
    color: '#111',
  },
  dots: { flexDirection: 'row', justifyContent: 'center', marginTop: ypx(10) },
  dot: {
    width: ypx(4),
    height: ypx(4),
    marginHorizontal: ypx(2),
    borderRadius: ypx(2),
    backgroundColor: 'rgba(0, 0, 0, 0.14)',
  },
  current: { width: ypx(10), backgroundColor: colors.kitRed },
})
