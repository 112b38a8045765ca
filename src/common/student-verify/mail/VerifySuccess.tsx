import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { SheetBar } from '@/common/student-verify/sheet/SheetBar'
import { tracker } from '@/common/tracking/tracker'
import { CachedImage, drawnPicture } from '@/platform/components/CachedImage'

/** A student card with its tick. */
const card = drawnPicture(
  `<svg xmlns="http://www.w3.org/2000/svg" width="322" height="196" viewBox="0 0 322 196" fill="none" stroke-linecap="round" stroke-linejoin="round">
    <ellipse cx="161" cy="180" rx="112" ry="12" fill="#fdeeee"/><path d="M40 62l8 8M48 62l-8 8M280 40l9 9M289 40l-9 9" stroke="#f3b7b2" stroke-width="4"/>
    <rect x="71" y="34" width="180" height="126" rx="14" fill="#fff" stroke="#f0cfcb" stroke-width="3"/><path d="M71 62V48a14 14 0 0 1 14-14h152a14 14 0 0 1 14 14v14z" fill="#d62f35"/>
    <circle cx="112" cy="98" r="17" fill="#ffd27a"/><path d="M84 142c0-17 12-25 28-25s28 8 28 25z" fill="#e8675f"/><path d="M86 88l26-12 26 12-26 11z" fill="#3a3a4a"/>
    <path d="M158 86h68M158 104h50M158 122h60" stroke="#ecdcd9" stroke-width="8"/>
    <circle cx="236" cy="144" r="29" fill="#fff"/><circle cx="236" cy="144" r="24" fill="#3fb36b"/><path d="M225 144l8 9 15-17" stroke="#fff" stroke-width="6"/></svg>`,
)

interface VerifySuccessProps {
  onClose: () => void
  /** Follows at the end. */
  children?: ReactNode
}

/** The campus address was accepted. */
export function VerifySuccess({ onClose, children }: VerifySuccessProps) {
  const leave = (by: string) => () => {
    tracker.onClickEvent(`certificationsuccesslay_${by}`)
    onClose()
  }
  return (
    <View style={styles.view}>
      <SheetBar title="校园邮箱认证" onClose={leave('close')} />
      <CachedImage source={card} style={styles.picture} />
      <Text style={styles.title}>认证成功</Text>
      <View style={styles.box}>
        <Text style={[styles.line, styles.strong]}>临时学生身份有效期3个月</Text>
        <Text style={styles.line}>请在有学籍信息后，提交学籍认证，完成正式认证，延长身份有效期。</Text>
      </View>
      <ThrottleButton style={styles.button} onClick={leave('acknowledge')}>
        <Text style={styles.buttonText}>我知道了</Text>
      </ThrottleButton>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  view: { paddingBottom: screen.iphoneXBottomHolderHeight, backgroundColor: colors.surface },
  picture: { width: rpx(322), height: rpx(196), marginTop: rpx(32), alignSelf: 'center' },
  title: {
    marginTop: rpx(24),
    color: colors.text,
    fontSize: rpx(40),
    fontWeight: '500',
    textAlign: 'center',
  },
  box: {
    width: rpx(646),
    marginTop: rpx(32),
    padding: rpx(28),
    alignSelf: 'center',
    borderRadius: rpx(16),
    backgroundColor: colors.brandPale,
  },
  line: { color: colors.textSoft, fontSize: rpx(26), lineHeight: rpx(40), textAlign: 'center' },
  strong: { color: colors.text, fontWeight: 'bold' },
  button: {
    width: rpx(646),
    height: rpx(100),
    marginVertical: rpx(40),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    backgroundColor: colors.brand,
  },
  buttonText: { color: colors.surface, fontSize: rpx(34), fontWeight: '500' },
})
