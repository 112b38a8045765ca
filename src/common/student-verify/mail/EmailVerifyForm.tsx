import { type ReactNode, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { AnimateButton } from '@/common/base-components/form'
import { EMark } from '@/common/base-components/icons'
import { useBackAction } from '@/common/base-components/slideEvent'
import { env } from '@/common/base-core/env'
import { rpx, screen } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openPath } from '@/common/marketing/jumpLinks'
import { hostAddress } from '@/common/network/deployment'
import { brandName } from '@/common/student-verify/brand'
import { SheetBar } from '@/common/student-verify/sheet/SheetBar'
import { tracker } from '@/common/tracking/tracker'
import { Input } from '@/platform/components/Input'
import { useEvent } from '@/platform/events'
import { useCountdown } from './useCountdown'
import { useEmailVerify } from './useEmailVerify'
import { VerifyResultToast } from './VerifyResultToast'
import { VerifySuccess } from './VerifySuccess'

/** What the member has begun with, for the way back from elsewhere. */
export interface MailDraft {
  email?: string
  validCode?: string
  codeSentAt?: number
}

interface EmailVerifyFormProps {
  /** The form writes it on, until the address is accepted. */
  draft?: MailDraft
  handleClose?: () => void
  handleBack?: () => void
  showBack?: boolean
  showFooter?: boolean
  renderFooter?: () => ReactNode
}

const nothing = () => undefined
const clicked = (what: string) => tracker.onClickEvent(`emailauthenticationlay_${what}`)

function openAgreement() {
  clicked('agreement')
  const brand = env.configs.businessName === 'zdk' ? 'zdk' : 'qv'
  const page = `${brand}common/index.html#/protocolPack/pages/protocol/index/index`
  void openPath(`${hostAddress('web')}${page}?brand=${brand}&key=xuesheng0826`)
}

/** A new student types a campus address and the code that was sent to it. */
export function EmailVerifyForm({
  draft = {},
  handleClose = nothing,
  handleBack = nothing,
  showBack = true,
  showFooter = false,
  renderFooter,
}: EmailVerifyFormProps) {
  const mail = useEmailVerify()
  const [email, setEmail] = useState(draft.email ?? '')
  const [validCode, setValidCode] = useState(draft.validCode ?? '')
  const [isAgreed, setAgreed] = useState(false)
  const [showsTip, setShowsTip] = useState(false)
  const [wasSent, setWasSent] = useState(draft.codeSentAt !== undefined)
  const [left, startCountdown] = useCountdown(draft.codeSentAt)
  const footer = showFooter && renderFooter?.()
  const { emailError, codeError, verifyNumLimit, setCodeError } = mail
  useBackAction(true, mail.verifySuccess || !showBack ? handleClose : handleBack)
  useEvent('STUDENT_VERIFY_EMAIL_SUCCESS', () => {
    draft.email = draft.validCode = draft.codeSentAt = undefined
  })

  if (mail.verifySuccess) return <VerifySuccess onClose={handleClose}>{footer}</VerifySuccess>

  function send() {
    clicked(wasSent ? 'reacquire' : 'sendverificationcode')
    setCodeError('')
    mail.getCodeThrottle(email.trim(), () => {
      draft.codeSentAt = Date.now()
      startCountdown()
      setWasSent(true)
    })
  }

  function submit() {
    clicked('submitcertification')
    if (isAgreed) void mail.handleVerify({ validCode, email: email.trim() })
    else setShowsTip(true)
  }

  const isWaiting = verifyNumLimit || left !== undefined
  const sendText = verifyNumLimit
    ? '已达上限'
    : left !== undefined
      ? `重新获取 ${left}s`
      : wasSent
        ? '重新获取'
        : '发送验证码'

  return (
    <View style={styles.form}>
      <SheetBar
        title="校园邮箱认证"
        onBack={
          showBack
            ? () => {
                clicked('return')
                handleBack()
              }
            : undefined
        }
        onClose={() => {
          clicked('close')
          handleClose()
        }}
      />
      <View style={styles.card}>
        <View style={styles.heading}>
          <EMark size={28} accessibilityLabel="" />
          <Text style={styles.headingText}>认证须知</Text>
        </View>
        <Text style={styles.rule}>
          1. 通过校园邮箱认证的学生身份有效期为3个月，到期后可通过学信网再次认证，延长身份有效期。
        </Text>
        <Text style={styles.rule}>2. 每个校园邮箱仅可绑定1次，每个{brandName()}账号也仅可绑定1次。</Text>
      </View>
      <View style={[styles.card, styles.fields]}>
        <View style={[styles.row, styles.lined, !!emailError && styles.wrong]}>
          <Text style={styles.label}>校园邮箱</Text>
          <Input
            value={email}
            accessibilityLabel="校园邮箱"
            placeholder="请输入校园邮箱地址"
            placeholderTextColor={colors.textFaint}
            autoCapitalize="none"
            style={styles.input}
            onInput={({ detail }) => {
              draft.email = detail.value
              setEmail(detail.value)
              mail.setVerifyNumLimit(false)
              setCodeError('')
            }}
          />
        </View>
        {!!emailError && (
          <Text role="alert" style={[styles.error, styles.addressError]}>
            *{emailError}
          </Text>
        )}
        <View style={styles.row}>
          <Text style={styles.label}>验证码</Text>
          <Input
            value={validCode}
            type="number"
            maxlength={6}
            accessibilityLabel="验证码"
            placeholder="请输入验证码"
            placeholderTextColor={colors.textFaint}
            style={styles.input}
            onInput={({ detail }) => {
              draft.validCode = detail.value
              setValidCode(detail.value)
              setCodeError('')
            }}
          />
          <ThrottleButton
            aria-disabled={isWaiting}
            style={[styles.send, isWaiting && styles.waiting]}
            onClick={isWaiting ? undefined : send}
          >
            <Text style={[styles.sendText, isWaiting && styles.waitingText]}>{sendText}</Text>
          </ThrottleButton>
          {!!codeError && (
            <Text role="alert" style={[styles.error, styles.codeError]}>
              *{codeError}
            </Text>
          )}
        </View>
      </View>
      <View style={styles.agreement}>
        {showsTip && (
          <View role="alert" style={styles.tip}>
            <Text style={styles.tipText}>请先勾选协议</Text>
            <View style={styles.tipPoint} />
          </View>
        )}
        <AnimateButton
          value={isAgreed}
          size={36}
          accessibilityLabel="同意学生认证协议"
          style={styles.tick}
          onClick={() => {
            clicked('checkagreement')
            setAgreed(!isAgreed)
            setShowsTip(false)
          }}
        />
        <Text style={styles.agreementText}>我已阅读并同意</Text>
        <ThrottleButton accessibilityRole="link" onClick={openAgreement}>
          <Text style={[styles.agreementText, styles.link]}>
            《{brandName()}
            <Text style={styles.bold}>学生认证协议》</Text>
          </Text>
        </ThrottleButton>
      </View>
      {/* Locked while the server decides, and free at once after a wrong code. */}
      <Pressable role="button" style={styles.submit} onPress={submit}>
        <Text style={styles.submitText}>立即提交认证</Text>
      </Pressable>
      {footer}
      {mail.showToast && <VerifyResultToast type={mail.showToast} />}
    </View>
  )
}

const styles = StyleSheet.create({
  form: { paddingBottom: screen.iphoneXBottomHolderHeight },
  card: {
    width: rpx(702),
    marginBottom: rpx(24),
    padding: rpx(32),
    alignSelf: 'center',
    borderRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  heading: { flexDirection: 'row', alignItems: 'center', gap: rpx(10), marginBottom: rpx(12) },
  headingText: { color: colors.brand, fontSize: rpx(28), fontWeight: '500' },
  rule: { color: colors.textSoft, fontSize: rpx(24), lineHeight: rpx(38) },
  fields: { paddingVertical: 0, paddingHorizontal: rpx(40) },
  row: { height: rpx(132), flexDirection: 'row', alignItems: 'center' },
  lined: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: '#ddd' },
  wrong: { borderBottomColor: colors.brand },
  label: { width: rpx(196), color: colors.text, fontSize: rpx(30) },
  input: { flex: 1, minWidth: 0, height: '100%', color: colors.text, fontSize: rpx(28) },
  send: {
    width: rpx(166),
    height: rpx(58),
    marginLeft: rpx(12),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.brand,
    borderRadius: rpx(29),
  },
  waiting: { borderColor: '#ccc' },
  sendText: { color: colors.brand, fontSize: rpx(24) },
  waitingText: { color: colors.textFaint },
  error: { color: colors.brand, fontSize: rpx(22), lineHeight: rpx(30) },
  addressError: { marginTop: rpx(8), marginLeft: rpx(196) },
  codeError: { position: 'absolute', left: rpx(196), bottom: rpx(8) },
  agreement: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: rpx(16),
    marginBottom: rpx(32),
    paddingHorizontal: rpx(40),
  },
  tick: { paddingVertical: rpx(12), paddingRight: rpx(12) },
  agreementText: { color: colors.textSoft, fontSize: rpx(26), lineHeight: rpx(40) },
  link: { color: colors.brand },
  bold: { fontWeight: 'bold' },
  tip: {
    position: 'absolute',
    left: rpx(28),
    bottom: rpx(62),
    zIndex: 1,
    width: rpx(192),
    height: rpx(56),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(10),
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  tipText: { color: colors.surface, fontSize: rpx(24) },
  tipPoint: {
    position: 'absolute',
    left: rpx(22),
    bottom: rpx(-6),
    width: rpx(14),
    height: rpx(14),
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
    clipPath: 'polygon(100% 0, 100% 100%, 0 100%)',
    transform: [{ rotate: '45deg' }],
  },
  submit: {
    width: rpx(646),
    height: rpx(100),
    marginBottom: rpx(40),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(24),
    backgroundColor: colors.brand,
  },
  submitText: { color: colors.surface, fontSize: rpx(34), fontWeight: '500' },
})
