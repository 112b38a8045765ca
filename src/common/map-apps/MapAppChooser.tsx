/*
 * Asks the phone once, on mounting, which of its system's map apps it can open, and lists those in
 * a sheet. A tap turns the app's kind and the store into a link, which goes to `onChoose` if there
 * is one and otherwise to the phone. If no app is found, the sheet offers the store's address for
 * copying instead.
 */
import { type RefObject, useEffect, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { isIOS, rpx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { linking, setClipboardData } from '@/platform/system'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { type MapApp, mapApps, routeAddress, type StoreInfo } from './mapApps'

const system = isIOS ? 'ios' : 'android'

/**
 * All apps are asked at the same time. A question that fails counts as "not there", so that one
 * failure does not lose the whole list.
 */
async function installedApps() {
  const apps = mapApps[system]
  const answers = await Promise.all(
    apps.map(({ testedWith }) => linking.canOpenURL(testedWith).catch(() => false)),
  )
  // `Promise.all` keeps the order of the questions, so an answer belongs to the app at the same
  // place: true, false, true on Android leaves the first and third apps.
  return apps.filter((_, place) => answers[place])
}

interface MapAppChooserProps {
  /**
   * The owner opens the sheet through this, and the cancel button closes it through the same
   * handle.
   */
  ref: RefObject<SlideUpLayerHandle | null>
  storeInfo: StoreInfo
  /** Gets the app's link in place of the phone, which otherwise opens it at once. */
  onChoose?(link: string): unknown
}

/** The phone's navigation apps, each of which can lead the way to the store. */
export function MapAppChooser({ ref, storeInfo, onChoose }: MapAppChooserProps) {
  // Undefined until the phone has answered, which draws no rows; an empty list means that no app
  // was found.
  const [apps, setApps] = useState<MapApp[]>()
  // `void` keeps the promise from React, which takes what an effect returns for its cleanup.
  useEffect(() => void installedApps().then(setApps), [])
  const open = useOneAtATime(async ({ kind, name }: MapApp) => {
    const link = routeAddress(kind, system, storeInfo)
    // The caller now has charge of the link, so the message below about a failed opening does not
    // appear.
    if (onChoose) return onChoose(link)
    await linking.openURL(link).catch(() => oru.showToast(`未能打开${name}`))
  })
  const copy = useOneAtATime(async () => {
    await setClipboardData({ data: storeInfo.storeAddress })
    // Reached only once the clipboard has taken the address.
    oru.showToast('地址已复制')
  })
  return (
    <SlideUpLayer ref={ref}>
      <View style={styles.sheet}>
        <View style={styles.group}>
          {apps?.length === 0 && (
            <>
              <View style={styles.row}>
                <Text style={[styles.name, styles.cancel]}>手机上没有地图应用</Text>
              </View>
              <Pressable role="button" onPress={copy} style={[styles.row, styles.divided]}>
                <Text style={styles.name}>复制餐厅地址</Text>
              </Pressable>
            </>
          )}
          {apps?.map((app, place) => (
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
