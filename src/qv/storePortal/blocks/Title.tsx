import { memo } from 'react'
import { StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import type { PortalItem } from '@/qv/storePortal/wire'

export const Title = memo(({ data }: { data: PortalItem }) => (
  <Text accessibilityRole="header" style={styles.title}>
    {data.title ?? ''}
  </Text>
))

const styles = StyleSheet.create({
  title: { width: ypx(351), fontSize: ypx(16), lineHeight: ypx(24), fontWeight: '500', color: '#111111' },
})
