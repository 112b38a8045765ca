import { Pressable, StyleSheet, Text, View } from 'react-native'
import { PopupLayer } from '@/common/base-components/popups/PopupLayer'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { linking } from '@/platform/system'

interface OpenMapDialogProps {
  /** The link of a map app. */
  mapUrl: string
  onClosed(): unknown
}

/** Asks before the customer leaves for a map app. */
export function OpenMapDialog({ mapUrl, onClosed }: OpenMapDialogProps) {
  const open = useOneAtATime(async () => {
    await linking.openURL(mapUrl).catch(() => oru.showToast('未能打开地图应用'))
    onClosed()
  })
  return (
    <PopupLayer label="是否打开地图应用" dimming={0.24} zIndex={10} onClose={onClosed}>
      <View style={styles.box}>
        <Text style={styles.question}>是否打开地图应用</Text>
        <View style={styles.buttons}>
          <Pressable role="button" onPress={() => onClosed()} style={styles.button}>
            <Text style={styles.cancel}>取消</Text>
          </Pressable>
          <View style={styles.split} />
          <Pressable role="button" onPress={open} style={styles.button}>
            <Text style={[styles.cancel, styles.confirm]}>确认</Text>
          </Pressable>
        </View>
      </View>
    </PopupLayer>
  )
}

const styles = StyleSheet.create({
  box: { width: ypx(270), height: ypx(108), borderRadius: ypx(12), backgroundColor: colors.surface },
  question: {
    height: ypx(64),
    lineHeight: ypx(64),
    textAlign: 'center',
    fontSize: ypx(17),
    fontWeight: '500',
    color: '#030303',
  },
  buttons: { flexDirection: 'row', borderTopWidth: StyleSheet.hairlineWidth, borderColor: '#F3F3F3' },
  split: { width: StyleSheet.hairlineWidth, backgroundColor: '#F3F3F3' },
  button: { width: ypx(134.5), height: ypx(43), alignItems: 'center', justifyContent: 'center' },
  cancel: { fontSize: ypx(17), color: '#333' },
  confirm: { color: '#FF4647' },
})
