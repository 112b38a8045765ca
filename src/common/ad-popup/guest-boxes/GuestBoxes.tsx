import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { AdFunctions, AdRecord } from '@/common/ad-popup/ad'
import { runAction } from '@/common/ad-popup/followAd'
import { reportAdClick } from '@/common/ad-popup/reportAdClick'
import { login } from '@/common/auth/baseAuth'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'

interface GuestBoxProps {
  data: AdRecord
  close(): void
  /** The page's own way to sign in. */
  customLoginFn?(): unknown
}

/** Invites a guest to become a member, who may also go on without. For ads of the kind "popAdForNotLoggedIn". */
export function NotLoggedInBox({
  data,
  close,
  customLoginFn = login,
  onImgClickFnObj,
}: GuestBoxProps & { onImgClickFnObj?: AdFunctions }) {
  const signIn = useOneAtATime(() => {
    void customLoginFn()
    close()
  })
  const goOn = useOneAtATime(() => {
    void runAction(data.action, onImgClickFnObj)
    reportAdClick(data)
    close()
  })
  return (
    <View style={styles.box}>
      <View style={styles.picture}>
        <AdPicture src={data.path} />
      </View>
      <Pressable accessibilityRole="button" style={styles.button} onPress={signIn}>
        <Text style={styles.buttonText}>注册/登录会员享优惠</Text>
      </Pressable>
      <Pressable accessibilityRole="button" style={styles.link} onPress={goOn}>
        <Text style={styles.linkText}>放弃会员优惠，直接点餐</Text>
      </Pressable>
    </View>
  )
}

/** A picture with the button drawn in it. For ads of the kind "register". */
export function RegisterBox({ data, close, customLoginFn = login }: GuestBoxProps) {
  const signIn = useOneAtATime(() => {
    void customLoginFn()
    close()
    reportAdClick(data)
  })
  return (
    <View style={styles.box}>
      <AdPicture src={data.path} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel="注册/登录"
        style={styles.area}
        onPress={signIn}
      />
    </View>
  )
}

const AdPicture = ({ src }: { src?: string }) => (
  <NetworkImage src={src} needDefaultImage={false} autoSize={{ width: rpx(560) }} />
)

const styles = StyleSheet.create({
  box: { width: ypx(280), borderRadius: ypx(10), overflow: 'hidden', backgroundColor: colors.surface },
  picture: { minHeight: rpx(280) },
  button: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(220),
    height: ypx(46),
    marginTop: ypx(16),
    borderRadius: ypx(23),
    backgroundColor: colors.kitRed,
  },
  buttonText: { fontSize: ypx(16), fontWeight: '600', color: colors.surface },
  link: { alignSelf: 'center', padding: ypx(14) },
  linkText: { fontSize: ypx(12), color: colors.text, opacity: 0.5 },
  area: { position: 'absolute', left: 0, right: 0, bottom: ypx(5), height: ypx(59) },
})
