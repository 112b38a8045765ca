/*
 * Shows the notice layers, the banner and the floating picture with fixed data. The layers are
 * opened by a call to `InterconnectionLayer.open` and answer through callbacks, whose result lands
 * in the text at the bottom. The banner layers are ordinary children over a picture, and the
 * floating picture is folded and unfolded through its ref.
 */
import { useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { FloatingHolder, type FloatingHolderHandle } from '@/common/base-components/FloatingHolder'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { InterconnectBannerLayer } from '@/qv/Interconnection/InterconnectBannerLayer'
import { InterconnectionLayer } from '@/qv/Interconnection/InterconnectionLayer'
import { InterconnectionTips } from '@/qv/Interconnection/InterconnectionTips'
import { groupLayers } from '@/qv/Interconnection/siteLayers'

const sign = (name: string) => `/pictures/sign/${name}.svg`

function Button({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Pressable role="button" style={styles.button} onPress={onPress}>
      <Text>{title}</Text>
    </Pressable>
  )
}

/** Without a login there is nothing at the places themselves: these are the views that show it. */
export default function Notices() {
  // Both ways out of a layer write here: the message when it completes, or 返回 when it is left. An
  // earlier outcome stays until the next one replaces it.
  const [outcome, setOutcome] = useState('')
  // Set once the holder has mounted. The two buttons read it at the press, so the holder may come
  // later in the tree than they do.
  const holder = useRef<FloatingHolderHandle>(null)
  // The sheet and the popup differ only in type and picture. One button passes an address with no
  // picture behind it, to see what the layer reports then.
  const open = (type: string, imageUrl: string) =>
    InterconnectionLayer.open({
      type,
      imageUrl,
      complete: ({ message }) => setOutcome(message),
      onLeft: () => setOutcome('返回'),
    })
  // Worked out on every render from the same fixed values. The index will do as key below, because
  // nothing here adds, removes or reorders layers.
  const layers = groupLayers({
    name: '人民广场餐厅',
    logo: sign('brand'),
    qrcode: '/pictures/avatar/1.svg',
    link: { url: '' },
  })
  // The holder gets its size as a plain 120, while the picture in it is converted with `rpx(120)`.
  // Both numbers have to change together if the picture is to fill the holder.
  return (
    <View style={styles.page}>
      <InterconnectionTips scenKey="wq_app_mycoupon" />
      <View style={styles.banner}>
        <NetworkImage src={sign('chatGroup')} style={StyleSheet.absoluteFill} />
        {layers.map((layer, index) => (
          <InterconnectBannerLayer key={index} info={layer} />
        ))}
      </View>
      <Button title="底部提醒" onPress={() => open('tips', sign('reminderSheet'))} />
      <Button title="弹窗提醒" onPress={() => open('popup', sign('reminder'))} />
      <Button title="图片没有加载" onPress={() => open('popup', '/gone.png')} />
      <Button title="收起悬浮图" onPress={() => holder.current?.close()} />
      <Button title="展开悬浮图" onPress={() => holder.current?.open()} />
      <Text style={styles.outcome}>{outcome}</Text>
      <FloatingHolder ref={holder} width={120} height={120} startPosition={{ bottom: 200, x: 630 }}>
        <NetworkImage src={sign('fixBar')} style={{ width: rpx(120), height: rpx(120) }} />
      </FloatingHolder>
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, gap: 12, alignItems: 'center' },
  banner: { width: rpx(686), height: rpx(240), borderRadius: rpx(24), overflow: 'hidden' },
  button: { width: rpx(686), padding: 14, borderRadius: 8, alignItems: 'center', backgroundColor: '#fff' },
  outcome: { fontSize: 14, color: '#666' },
})
