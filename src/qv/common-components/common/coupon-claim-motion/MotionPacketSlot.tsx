import { memo, type Ref } from 'react'
import { Image, type ImageSourcePropType, type ImageStyle, StyleSheet } from 'react-native'
import { useAnimatedStyle } from './AnimatedView'
import { type AnimatedGraph, hiddenPacket } from './animatedGraph'

interface MotionPacketSlotProps {
  graph: AnimatedGraph
  packetSource: ImageSourcePropType
  /** -1 for the packet that jumps out of the source. */
  slot: number
}

/** One red packet; where it is and whether it shows, the graph knows. */
export const MotionPacketSlot = memo(function MotionPacketSlot({
  graph,
  packetSource,
  slot,
}: MotionPacketSlotProps) {
  const animated = (slot === -1 ? graph.seed : graph.packets[slot]) ?? hiddenPacket
  const image = useAnimatedStyle(animated)
  return (
    <Image
      ref={image as Ref<Image>}
      source={packetSource}
      resizeMode="stretch"
      style={[styles.packet, animated.fixed as ImageStyle]}
    />
  )
})
MotionPacketSlot.displayName = 'QVCouponClaimMotionPacket'

const styles = StyleSheet.create({
  // An image clips by default, and Chromium then leaves the packet that jumps out of the source unpainted.
  packet: { position: 'absolute', left: 0, top: 0, zIndex: 1, overflow: 'visible' },
})
