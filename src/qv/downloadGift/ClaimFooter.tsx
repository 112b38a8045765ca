import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { ExView } from '@/qv/common-components/common/tracker/ExView'
import { NO_STORE } from './useDownloadGift'

interface ClaimFooterProps {
  cid?: string
  storeCode: string
  storeName: string
  sendButtonImg?: string
  onClaim(): void
}

/** Is placed anew for each restaurant, so that each one's footer is reported. */
export function ClaimFooter({ cid, storeCode, storeName, sendButtonImg, onClaim }: ClaimFooterProps) {
  const params = { storecode: storeCode, storename: storeName === NO_STORE ? '' : storeName }
  return (
    <ExView
      expInfo={{ eventId: 'downloadgift_getcoupon', params, options: { id: cid } }}
      style={styles.footer}
    >
      <ThrottleButton
        accessibilityLabel="立即领取"
        style={[styles.button, !sendButtonImg && styles.plain]}
        onClick={onClaim}
      >
        {sendButtonImg ? (
          <NetworkImage src={sendButtonImg} needDefaultImage={false} style={styles.picture} />
        ) : (
          <Text style={styles.text}>立即领取</Text>
        )}
      </ThrottleButton>
      <View style={{ height: screen.iphoneXBottomHolderHeight }} />
    </ExView>
  )
}

const styles = StyleSheet.create({
  footer: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    alignItems: 'center',
    paddingVertical: rpx(20),
    backgroundColor: colors.surface,
  },
  button: { width: rpx(680), height: rpx(98), alignItems: 'center', justifyContent: 'center' },
  plain: { borderRadius: rpx(49), backgroundColor: colors.brand },
  picture: { width: rpx(680), height: rpx(98) },
  text: { fontSize: rpx(34), fontWeight: '500', color: colors.surface },
})
