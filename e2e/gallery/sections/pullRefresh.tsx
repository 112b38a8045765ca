/*
 * Simulates a refresh that takes 1.5 seconds around a list of 30 rows, which show how many
 * refreshes have finished.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text } from 'react-native'
import { PullRefresh } from '@/platform/components/PullRefresh'

export default function PullRefreshSection() {
  const [refreshing, setRefreshing] = useState(false)
  const [times, setTimes] = useState(0)

  function refresh() {
    // PullRefresh is told of the progress through this state, so it must be set before the timer
    // starts and cleared when it ends.
    setRefreshing(true)
    setTimeout(() => {
      setRefreshing(false)
      // The updater form counts from the current value, not from the one captured when the pull
      // began.
      setTimes((count) => count + 1)
    }, 1500)
  }

  return (
    <PullRefresh refreshing={refreshing} title="刷新中" onRefresh={refresh}>
      <ScrollView>
        {Array.from({ length: 30 }, (_, row) => (
          <Text key={row} style={styles.row}>
            第 {row + 1} 行，已刷新 {times} 次
          </Text>
        ))}
      </ScrollView>
    </PullRefresh>
  )
}

const styles = StyleSheet.create({
  row: { padding: 16, backgroundColor: '#ffffff', marginBottom: 1 },
})
