/*
 * Shows where an application stands, with a picture, a title, a line of advice and one or two
 * buttons. Both the texts and the buttons are looked up by registerStatus, so the component has no
 * state and no branches per status. The actions themselves belong to the page.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { StatusPicture } from '@/qv/enterprise/other/StatusPicture'
import type { RegisterStatus, Registration } from '@/qv/enterprise/other/wire'

interface ApplyResultProps extends Registration {
  /**
   * Narrows the field of Registration to one that must be there; the page renders this component
   * only once it has a status.
   */
  registerStatus: RegisterStatus
  /** Orders privately meanwhile. */
  onTryClick(): void
  /**
   * Offered after success alone, as is sharing.
   */
  onOrderClick(): void
  onShareClick(): void
  /** Applies once more. */
  onApplyClick(): void
}

/**
 * Needs an entry for each RegisterStatus, as the lookup below has no fallback. The const assertion
 * keeps the picture names as literals rather than plain strings.
 */
const looks = {
  submitted: { picture: 'waiting', title: '申请已提交', tip: '我们会在3个工作日内联系您，请保持手机畅通' },
  approving: { picture: 'waiting', title: '正在审核', tip: '专员正在核对企业信息和配送范围' },
  success: { picture: 'success', title: '企业专送已开通', tip: '把好消息告诉同事，一起绑定企业吧' },
  fail: { picture: 'failure', title: '申请没有通过', tip: '可以修改信息后重新申请' },
} as const

/** How far a company's application has come, and what can be done meanwhile. */
export function ApplyResult({ registerStatus, enterpriseName, reason, ...actions }: ApplyResultProps) {
  const { picture, title, tip } = looks[registerStatus]
  // Each status gives a pair, with undefined written out where there is no second button. So
  // 'success' yields '去订餐' as main and '邀请同事' as the bordered second, while 'fail' yields '重新申请'
  // and nothing more.
  const [main, second] = {
    submitted: [{ title: '先体验外送', onClick: actions.onTryClick }, undefined],
    approving: [{ title: '先体验外送', onClick: actions.onTryClick }, undefined],
    success: [
      { title: '去订餐', onClick: actions.onOrderClick },
      { title: '邀请同事', onClick: actions.onShareClick },
    ],
    fail: [{ title: '重新申请', onClick: actions.onApplyClick }, undefined],
  }[registerStatus]
  // A reason from the registration takes the place of the standard tip; an empty one does not.
  return (
    <View style={styles.column}>
      <StatusPicture status={picture} size={130} />
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      {enterpriseName && <Text style={styles.name}>{enterpriseName}</Text>}
      <Text style={styles.tip}>{reason || tip}</Text>
      <QVButton {...main} style={styles.button} textStyle={styles.label} />
      {second && <QVButton {...second} bordered style={styles.button} textStyle={styles.label} />}
    </View>
  )
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: ypx(48), paddingHorizontal: ypx(30) },
  title: { marginTop: ypx(14), fontSize: ypx(18), fontWeight: '600', color: '#111' },
  name: { marginTop: ypx(8), fontSize: ypx(14), color: '#333', textAlign: 'center' },
  tip: {
    marginTop: ypx(8),
    marginBottom: ypx(28),
    fontSize: ypx(13),
    lineHeight: ypx(20),
    color: colors.textFaint,
    textAlign: 'center',
  },
  button: { width: ypx(230), height: ypx(46), marginBottom: ypx(12) },
  label: { fontSize: ypx(16), fontWeight: '600' },
})
