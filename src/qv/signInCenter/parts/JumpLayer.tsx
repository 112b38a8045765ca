import { useCallback, useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { X } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { AbovePages } from '@/platform/AbovePages'
import { useLatest } from '@/platform/useLatest'

interface JumpFile {
  title?: string
  pic?: string
  lottie?: string
}

interface JumpLayerProps {
  /** Whole, or from the resource host's root. */
  address: string
  /** The customer has seen it, or there is nothing to see. */
  onEnd(): void
}

/** Milliseconds that a prize waits for its picture. */
const patience = 3000

/** What is shown between a draw and its prize. */
export function JumpLayer({ address, onEnd }: JumpLayerProps) {
  const end = useLatest(onEnd)
  const ask = useCallback(
    async () =>
      fetchJSON<JumpFile | null>(new URL(address, hostAddress('res')).href, undefined, patience, false),
    [address],
  )
  const { state, value } = useAnswer(ask)
  const isEmpty = state === 'failed' || (state === 'there' && !value?.pic && !value?.lottie)
  useEffect(() => {
    if (isEmpty) end.current()
  }, [isEmpty])
  useBackAction(true, onEnd)
  if (isEmpty) return null
  return (
    <AbovePages>
      <View
        role="dialog"
        aria-label={value?.title ?? '抽奖结果'}
        style={[StyleSheet.absoluteFill, styles.layer]}
      >
        <Pressable role="button" aria-label="查看奖品" onPress={onEnd} style={styles.picture}>
          {value?.lottie ? (
            <AnimationView mediaPath={value.lottie} width={600} height={600} defaultSource={value.pic} />
          ) : (
            value?.pic && <NetworkImage src={value.pic} mode="aspectFill" style={styles.picture} />
          )}
        </Pressable>
        <Pressable role="button" aria-label="关闭" onPress={onEnd} style={styles.close}>
          <X size={16} lineWidth={8} color={colors.surface} accessibilityLabel="" />
        </Pressable>
      </View>
    </AbovePages>
  )
}

const styles = StyleSheet.create({
  layer: {
    zIndex: layers.dialog,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
  picture: { width: ypx(300), height: ypx(300), overflow: 'hidden', borderRadius: ypx(16) },
  close: {
    position: 'absolute',
    bottom: ypx(150 - 16),
    width: ypx(32),
    height: ypx(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: ypx(16),
  },
})
