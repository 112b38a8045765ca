import { type RefObject, useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { linking } from '@/platform/system'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { type MapApp, mapApps, routeAddress, type StoreInfo } from './mapApps'

const system = isIOS ? 'ios' : 'android'

async function installedApps() {
  const apps = mapApps[system]
  const answers = await Promise.all(
    apps.map(({ testedWith }) => linking.canOpenURL(testedWith).catch(() => false)),
  )
  return apps.filter((_, place) => answers[place])
}

interface MapAppChooserProps {
  ref: RefObject<SlideUpLayerHandle | null>
  storeInfo: StoreInfo
}

/** The phone's navigation apps, each of which can lead the way to the store. */
export function MapAppChooser({ ref, storeInfo }: MapAppChooserProps) {
  const [apps, setApps] = useState<MapApp[]>([])
  useEffect(() => void installedApps().then(setApps), [])
  const open = useOneAtATime(({ kind, name }: MapApp) =>
    linking.openURL(routeAddress(kind, system, storeInfo)).catch(() => oru.showToast(`未能打开${name}`)),
  )
  return (
    <SlideUpLayer ref={ref}>
      <View style={styles.sheet}>
        <View style={styles.group}>
          {apps.map((app, place) => (
            <Pressable
              key={app.kind}
              role="button"
              onPress={() => open(app)}
              style={[styles.row, place > 0 && styles.divided]}
            >
              <Text style={styles.name}>{app.name}</Text>
            </Pressable>
          ))}
        </View>
        <Pressable
          role="button"
          onPress={() => ref.current?.closeAction()}
          style={[styles.group, styles.row]}
        >
          <Text style={[styles.name, styles.cancel]}>取消</Text>
        </Pressable>
      </View>
      <SafeArea />
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  sheet: { width: rpx(750), paddingHorizontal: rpx(20) },
  group: { marginBottom: rpx(15), borderRadius: rpx(24), backgroundColor: colors.surface },
  row: { height: rpx(110), alignItems: 'center', justifyContent: 'center' },
  divided: { borderTopWidth: 0.5, borderColor: colors.line },
  name: { color: colors.text, fontSize: rpx(32) },
  cancel: { color: colors.textSoft },
})
