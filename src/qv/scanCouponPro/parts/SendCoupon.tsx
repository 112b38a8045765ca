import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { oru } from '@/common/base-core/oru'

/** Around what only the sibling brand's mini-program can give: every press says so. */
export const SendCoupon = ({ label, children }: { label: string; children: ReactNode }) => (
  <View>
    {/* Only looks like a button: the press is the one above it. */}
    <View aria-hidden style={styles.untouchable}>
      {children}
    </View>
    <Pressable
      role="button"
      aria-label={label}
      style={StyleSheet.absoluteFill}
      onPress={() => oru.showToast('请前往微信Zedoka+小程序领取')}
    />
  </View>
)

const styles = StyleSheet.create({ untouchable: { pointerEvents: 'none' } })
