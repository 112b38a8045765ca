import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '@/common/base-core/theme'

/** Stands for a map until it is there: a white dot goes along three. */
export function MapLoading() {
  const [step, setStep] = useState(0)
  useEffect(() => {
    const timer = setInterval(() => setStep((before) => (before + 1) % 3), 300)
    return () => clearInterval(timer)
  }, [])
  return (
    <View style={[StyleSheet.absoluteFill, styles.ground]}>
      {[0, 1, 2].map((dot) => (
        <View key={dot} style={[styles.dot, dot === step && styles.white]} />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  ground: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    backgroundColor: '#ececec',
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: '#c4c4c4' },
  white: { backgroundColor: colors.surface },
})
