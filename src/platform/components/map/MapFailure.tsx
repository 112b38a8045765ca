/*
 * A notice laid over the map, a quarter of the way down, whose press passes the caller's reload
 * through useRetry; whether it is seen is up to the component that draws it.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { useRetry } from '@/platform/useRetry'

export function MapFailure({ onRetry }: { onRetry(): void }) {
  const retry = useRetry(onRetry)
  return (
    <Pressable role="button" onPress={retry} style={styles.notice}>
      <Text style={styles.text}>地图加载失败，点击重试</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    top: '25%',
    alignSelf: 'center',
    borderRadius: 15,
    paddingHorizontal: 14,
    paddingVertical: 7,
    backgroundColor: 'rgba(0, 0, 0, 0.6)',
  },
  text: { color: '#fff', fontSize: 12 },
})
