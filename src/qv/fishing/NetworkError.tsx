/*
 * Shows a picture, a message and a retry button that goes away once it has been pressed often
 * enough. One count in state rules two things: whether a press reaches onRefresh, and whether the
 * button is drawn at all. The loading itself belongs to the parent, which reports it back through
 * btnDisabled.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import noNetwork from '@/platform/navigation/noNetwork.svg'

interface NetworkErrorProps {
  message?: string
  onRefresh?(): void
  /** A try is under way. */
  btnDisabled?: boolean
}

const mostTries = 2

/** In the place of what did not come. The customer can try again, but not for ever. */
export function NetworkError({
  message = '网络异常，请点击重试',
  onRefresh,
  btnDisabled = false,
}: NetworkErrorProps) {
  // Presses so far. Nothing here sets it back, so a fresh allowance needs a new mount.
  const [retryTimer, setRetryTimer] = useState(0)

  function retry() {
    // The check below still reads the count of the current render: with 0 and 1 a press calls
    // onRefresh, with 2 it only raises the count to 3, which removes the button. A press while a
    // try is under way counts too.
    setRetryTimer(retryTimer + 1)
    if (retryTimer < mostTries && !btnDisabled) onRefresh?.()
  }

  return (
    <View style={styles.column}>
      <View style={styles.pictureBox}>
        <CachedImage source={{ uri: noNetwork }} resizeMode="contain" style={styles.picture} />
      </View>
      <View style={styles.note}>
        <Text style={styles.text}>{message}</Text>
      </View>
      {retryTimer <= mostTries && (
        <Pressable role="button" aria-busy={btnDisabled} style={styles.button} onPress={retry}>
          <Text style={styles.label}>重试</Text>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { width: '100%', alignItems: 'center' },
  pictureBox: { width: rpx(456), height: rpx(414) },
  // The words stand in the lower part of its box.
  picture: { width: rpx(456), height: rpx(250) },
  note: { width: '100%', marginTop: rpx(-150), alignItems: 'center' },
  text: { fontSize: rpx(32), color: colors.text, textAlign: 'center' },
  button: {
    width: rpx(256),
    height: rpx(88),
    marginTop: rpx(50),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(58),
    backgroundColor: colors.brand,
  },
  label: { fontSize: rpx(32), color: colors.surface },
})
