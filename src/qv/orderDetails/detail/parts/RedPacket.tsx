import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { env } from '@/common/base-core/env'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { AbovePages } from '@/platform/AbovePages'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { calculate_base_params } from '@/qv/common-components/common/tracker/tracker'
import { share } from '@/qv/orderDetails/detail/actions/share'
import type { ShownOrder } from '@/qv/orderDetails/detail/useOrderDetail'
import { isAccepted } from '@/qv/orderDetails/model/status/keys'
import picture from './redPacket.svg'

const packet = { uri: picture }

/** What friends are told about the order. */
export function RedPacket({ order: { redPacket, orderStatus } }: { order: ShownOrder }) {
  const [isOpen, setOpen] = useState(false)
  const body = redPacket?.showModule && isAccepted(orderStatus.key) ? redPacket.data?.body : undefined
  const close = () => setOpen(false)
  useBackAction(isOpen && Boolean(body), close)
  const send = useOneAtATime(async () => {
    if (!body || !(await share({ ...body, link: `qvapplinkurl://t1/${env.configs.bundleId}` }))) return
    close()
    oru.showToast('分享成功')
  })
  if (!body) return null
  const seen = { id: body.id, positionId: 'ordering_orderDetail_campaign' }
  return (
    <>
      <Pressable role="button" aria-label="分享红包" onPress={() => setOpen(true)} style={styles.packet}>
        <NetworkImage src={packet} style={styles.packetPicture} />
      </Pressable>
      {isOpen && (
        <AbovePages>
          <View style={styles.mask}>
            <View role="dialog" aria-modal aria-label={body.title} style={styles.box}>
              <Text style={styles.title}>{body.title}</Text>
              <Text style={styles.description}>{body.description}</Text>
              <NetworkImage src={body.icon} mode="widthFix" style={styles.icon} />
              <Pressable role="button" onPress={send} style={styles.share}>
                <Text style={styles.shareLabel}>分享给好友</Text>
              </Pressable>
              <ExView
                expInfo={calculate_base_params({ scene: 'view', original_params: seen })}
                threshold={0.5}
                duration={1000}
                accessibilityLabel="关闭"
                onClick={close}
                style={styles.close}
              >
                <QVIcon type="close" size={52} color={colors.textFaint} />
              </ExView>
            </View>
          </View>
        </AbovePages>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  packet: { position: 'absolute', top: ypx(8), right: ypx(6) },
  packetPicture: { width: ypx(50), height: ypx(50) },
  mask: {
    position: 'absolute',
    inset: 0,
    pointerEvents: 'auto',
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
  box: {
    width: ypx(300),
    alignItems: 'center',
    padding: ypx(20),
    paddingTop: ypx(28),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  title: { color: colors.text, fontSize: ypx(18), fontWeight: '600', textAlign: 'center' },
  description: { marginTop: ypx(8), color: colors.textSoft, fontSize: ypx(13), textAlign: 'center' },
  icon: { width: ypx(260), marginVertical: ypx(16), borderRadius: ypx(8) },
  share: {
    width: ypx(260),
    height: ypx(42),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(21),
    backgroundColor: colors.kitRed,
  },
  shareLabel: { color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
  close: { position: 'absolute', top: ypx(6), right: ypx(6) },
})
