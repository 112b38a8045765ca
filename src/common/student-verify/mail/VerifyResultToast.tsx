import { useEffect } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Button } from '@/common/base-components/form'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'

/** An address is bound to the account already; or the code was accepted. */
export type VerifyToast = 'email' | 'verifySuccess'

const reports: Record<VerifyToast, [position: string, ext?: Record<string, unknown>]> = {
  email: ['authenticationoverlay_toast'],
  verifySuccess: ['emailauthenticationlay_toast', { type: 2 }],
}

/** A short word in the middle of a sheet. */
export function VerifyResultToast({ type }: { type: VerifyToast }) {
  useEffect(() => tracker.onExposeEvent(...reports[type]), [type])
  return (
    <View role="status" style={styles.toast}>
      {type === 'email' ? (
        <>
          <Text style={styles.text}>您之前已认证过邮箱</Text>
          <Text style={styles.text}>请选择其他认证方式</Text>
        </>
      ) : (
        <View style={styles.row}>
          <Button value size={32} symbolColor="#333" checkedStyle={styles.mark} />
          <Text style={styles.text}>验证通过</Text>
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  toast: {
    position: 'absolute',
    top: '50%',
    left: '50%',
    zIndex: 1,
    paddingHorizontal: rpx(40),
    paddingVertical: rpx(28),
    alignItems: 'center',
    borderRadius: rpx(12),
    backgroundColor: 'rgba(0, 0, 0, 0.65)',
    transform: [{ translateX: '-50%' }, { translateY: '-50%' }],
    pointerEvents: 'none',
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: rpx(12) },
  text: { color: colors.surface, fontSize: rpx(32), lineHeight: rpx(46) },
  mark: { borderColor: colors.surface, backgroundColor: colors.surface },
})
