import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'

/** One full screen of the report over its picture. */
export function ReportPage({
  backgroundImage,
  children,
}: {
  backgroundImage?: string
  children?: ReactNode
}) {
  return (
    <View style={styles.page}>
      {Boolean(backgroundImage) && (
        <NetworkImage
          src={backgroundImage}
          mode="aspectFill"
          needDefaultImage={false}
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1, overflow: 'hidden', backgroundColor: '#f9f6f0' } })
