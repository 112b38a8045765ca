/*
 * Offers the ways out of the app to a mini-program: WeChat, and Alipay where brand and version
 * allow it. `show` opens the sheet, and a tap on a way closes it and then jumps. However it is
 * closed, the end of the animation calls `onClose` and fires `STUDENT_VERIFY` with null, which
 * settles the checks that wait for it.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import FloatLayout from '@/common/base-components/mini-float-layout'
import { env } from '@/common/base-core/env'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { compareVersion } from '@/common/base-core/utilities/compareVersion'
import { brandName } from '@/common/student-verify/brand'
import type { getStudentIdentity } from '@/common/student-verify/getStudentIdentity'
import type { StudentVerifyProps } from '@/common/student-verify/props'
import { jumpToAlipay, jumpToWeapp } from '@/common/student-verify/sheet/jumps'
import { alipaySign, weChatSign } from '@/common/student-verify/sheet/pictures'
import { useReturn } from '@/common/student-verify/sheet/useReturn'
import { CachedImage, type Picture } from '@/platform/components/CachedImage'
import { eventCenter } from '@/platform/events'
import { useOneAtATime } from '@/platform/oneAtATime'

/** From which version on a brand's app can open the payment app's mini-program; the others never can. */
const alipaySince: Record<string, string | undefined> = { zdk: '6.15.0' }

function canOpenAlipay(): boolean {
  const since = alipaySince[env.configs.businessName]
  // For zdk, version 6.14.0 gets no Alipay button and 6.15.0 does. A brand without an entry is
  // refused before any versions are compared.
  return since !== undefined && compareVersion(env.device.version, since) >= 0
}

interface WayProps {
  sign: Picture
  name: string
  colour: string
  onClick: () => unknown
}

function Way({ sign, name, colour, onClick }: WayProps) {
  return (
    <ThrottleButton style={[styles.way, { backgroundColor: colour }]} onClick={onClick}>
      <CachedImage source={sign} style={styles.sign} />
      <Text style={styles.wayText}>{name}</Text>
    </ThrottleButton>
  )
}

/**
 * `pageCid` takes the place of `cid`. Only the type of `getStudentIdentity` is imported here; the
 * function comes from the parent, which can thus hand in the legacy one.
 */
interface RnStudentVerifyLegacyProps extends Omit<StudentVerifyProps, 'cid'> {
  pageCid?: string
  show?: boolean
  onClose?: () => void
  getStudentIdentity?: typeof getStudentIdentity
}

/** The older sheet in the app: it only sends students out to the mini-programs. */
export function RnStudentVerifyLegacy({ pageCid, show, onClose, ...options }: RnStudentVerifyLegacyProps) {
  const { zIndex, useRootSiblings = false, showFooter, renderFooter } = options
  const sheet = useRef<FloatLayout>(null)
  const left = useReturn(pageCid, options.getStudentIdentity)
  // This only opens the sheet: `show` turning false does not close it. The effect runs again on a
  // change, so `show` has to go back to false before the sheet can open another time.
  useEffect(() => {
    if (show) sheet.current?.open()
  }, [show])

  const goTo = (jump: typeof jumpToWeapp | typeof jumpToAlipay) => async () => {
    // The jump is recognised by identity, so a wrapped `jumpToWeapp` would no longer call `left`.
    // The call comes before the jump, while the app is still in front.
    if (jump === jumpToWeapp) left()
    // The sheet closes without waiting for the jump, so it stays closed if the jump fails. The
    // `catch` below lets the handler finish normally even then.
    sheet.current?.close()
    // The request layer has told why a source could not be looked up.
    await jump(options).catch((error) => console.warn('No campaign to verify in.', error))
  }
  const goToWeChat = useOneAtATime(goTo(jumpToWeapp))
  const goToAlipay = useOneAtATime(goTo(jumpToAlipay))

  return (
    <FloatLayout
      ref={sheet}
      title="学生身份验证"
      headerStyle={styles.header}
      zIndex={zIndex}
      useRootSiblings={useRootSiblings}
      onCloseAnimateEnd={() => {
        // In `StudentVerifyLegacy` this puts the stored value back to false. Otherwise `show`
        // would stay true, and the next question could not open the sheet.
        onClose?.()
        // Whoever has asked for the sheet goes on without an answer.
        eventCenter.trigger('STUDENT_VERIFY', null)
      }}
    >
      <View style={styles.body}>
        <Text style={styles.title}>使用以下方式进行学生验证</Text>
        <Text style={styles.text}>完成后返回{brandName()}App即可</Text>
      </View>
      <View style={styles.ways}>
        <Way sign={weChatSign} name="微信验证" colour="#20a95a" onClick={goToWeChat} />
        {canOpenAlipay() && <Way sign={alipaySign} name="支付宝验证" colour="#1677e8" onClick={goToAlipay} />}
      </View>
      {showFooter && renderFooter?.()}
    </FloatLayout>
  )
}

/**
 * On a screen 750 rpx wide, the side padding of 40 leaves 670 for the ways. Two of them at 320,
 * each with margins of 7 on both sides, take 668 and just fit in one row.
 */
const styles = StyleSheet.create({
  header: { height: rpx(132), backgroundColor: colors.surface },
  body: { alignItems: 'center', paddingVertical: rpx(40) },
  title: { color: colors.text, fontSize: rpx(32), lineHeight: rpx(48), fontWeight: 'bold' },
  text: { marginTop: rpx(8), color: colors.textSoft, fontSize: rpx(28), lineHeight: rpx(40) },
  ways: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    paddingHorizontal: rpx(40),
    paddingBottom: rpx(32) + screen.iphoneXBottomHolderHeight,
  },
  way: {
    // Alone it takes the whole row.
    minWidth: rpx(320),
    flexGrow: 1,
    maxWidth: rpx(670),
    height: rpx(88),
    marginHorizontal: rpx(7),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: rpx(12),
    borderRadius: rpx(44),
  },
  sign: { width: rpx(44), height: rpx(44) },
  wayText: { color: colors.surface, fontSize: rpx(30), fontWeight: '500' },
})
