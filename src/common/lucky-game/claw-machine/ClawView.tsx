import type { Ref } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { ClawPrize, type ClawPrizeProps } from './ClawPrize'

interface ClawViewProps extends ClawPrizeProps {
  clawRef?: Ref<View>
  /** Where it hangs; whoever has the reference moves it. */
  clawStyle?: StyleProp<ViewStyle>
}

/** The line on which the claw hangs. It has no width: the claw reaches to both sides of it. */
export function ClawView({ clawRef, clawStyle, gameState, caughtPrize }: ClawViewProps) {
  return (
    <View ref={clawRef} style={[styles.line, clawStyle]}>
      <ClawPrize gameState={gameState} caughtPrize={caughtPrize} />
    </View>
  )
}

const styles = StyleSheet.create({
  line: { position: 'absolute', top: 0, zIndex: 10, width: rpx(1), height: rpx(300) },
})
