/*
 * Draws a dialog over its parent's whole area with a QR code of a configured link. Importing the
 * module registers that link with env, ahead of the first render that reads it. The card holds no
 * open state: the parent mounts it to show it and has to unmount it in onClose.
 */
import { StyleSheet, Text, View } from 'react-native'
import { useBackAction } from '@/common/base-components/slideEvent'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors, layers } from '@/common/base-core/theme'
import { QrCode } from '@/platform/components/QrCode'
import { IconButton } from '@/qv/address/components/IconButton'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'

/**
 * Adds the key to the type of env's configs, so that reading it below type-checks; the value
 * itself comes from addConfig.
 */
declare module '@/common/base-core/env' {
  interface Configs {
    /** Where the code of the customers' group leads. */
    joinGroupLink: string
  }
}

// The build's variable wins; the link written here serves when that is not defined.
env.addConfig({
  joinGroupLink: [['', import.meta.env.VITE_JOIN_GROUP_LINK ?? 'qvapplinkurl://t1/QV_Mube_1']],
})

/** A card with the code of the customers' group. */
export default function JoinGroup({ onClose }: { onClose(): void }) {
  // The back action ends in onClose too, just like the close button.
  useBackAction(true, onClose)
  return (
    <View role="dialog" aria-modal style={[StyleSheet.absoluteFill, styles.mask]}>
      <View style={styles.card}>
        <Text style={styles.title}>加入福利群</Text>
        <Text style={styles.text}>新店开业、配送范围更新，第一时间告诉您</Text>
        <View style={styles.code}>
          <QrCode value={env.configs.joinGroupLink} size={rpx(320)} />
        </View>
        <Text style={styles.text}>截图后扫码加入</Text>
        <View style={styles.close}>
          <IconButton label="关闭" onPress={onClose}>
            <QVIcon type="close" size={52} color={colors.surface} />
          </IconButton>
        </View>
      </View>
    </View>
  )
}

/**
 * The padding around the code gives scanners the plain margin they need to find it.
 */
const styles = StyleSheet.create({
  mask: {
    zIndex: layers.popMessage,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.mask,
  },
  card: {
    alignItems: 'center',
    gap: rpx(16),
    width: rpx(580),
    paddingVertical: rpx(52),
    borderRadius: rpx(28),
    backgroundImage: `linear-gradient(#f0594f, ${colors.brand})`,
  },
  title: { fontSize: rpx(44), fontWeight: '700', color: colors.surface },
  text: { fontSize: rpx(24), color: colors.surface },
  code: { marginVertical: rpx(16), padding: rpx(28), borderRadius: rpx(20), backgroundColor: colors.surface },
  close: { position: 'absolute', top: rpx(8), right: rpx(8) },
})
