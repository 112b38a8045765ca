/*
 * Draws the application form and keeps nothing itself: values come in through form, and each edit
 * leaves as a partial change through onChange. Typed fields and picked ones are built by two
 * helpers, field and choice, over a common Row. Picking a scale or a city happens elsewhere, and
 * the result returns as a new form. Nothing is validated here; the limits on length merely stop
 * the typing.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { withoutFocusRing } from '@/platform/focus'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import type { ApplyInfo } from '@/qv/enterprise/other/wire'
import type { ApplyFormState } from './applyForm'

interface ApplyFormProps {
  form: ApplyFormState
  /**
   * Carries just the top-level keys that change, such as { agree: true }. applyInfo is nested and
   * is sent whole, so that a shallow merge does not lose its other fields.
   */
  onChange(form: Partial<ApplyFormState>): void
  /**
   * The owner decides what opens: the register page slides up its sheet for 'scale' and calls
   * chooseCity for 'city'.
   */
  onOpenPicker(kind: 'scale' | 'city'): void
  onOpenAgreement(): void
}

/** What a company tells of itself. */
export function ApplyForm({ form, onChange, onOpenPicker, onOpenAgreement }: ApplyFormProps) {
  // Called as a function and not used as a component: a component defined here would be a new type
  // on each render, so the input would be mounted afresh and lose its focus at every letter. The
  // order of props matters too. rest comes after maxLength, so the short name's 20 replaces the
  // 60, but before style, value changes and the like, which it cannot replace. The clear button
  // appears once there is text and sends an empty string for that one field.
  const field = (name: keyof ApplyInfo, label: string, placeholder: string, rest?: TextInputProps) => (
    <Row label={label}>
      <TextInput
        aria-label={label}
        value={form.applyInfo[name]}
        placeholder={placeholder}
        placeholderTextColor="#bbb"
        maxLength={60}
        {...rest}
        style={styles.input}
        onChangeText={(text) => onChange({ applyInfo: { ...form.applyInfo, [name]: text } })}
      />
      {Boolean(form.applyInfo[name]) && (
        <Pressable
          role="button"
          aria-label={`清空${label}`}
          style={styles.clear}
          onPress={() => onChange({ applyInfo: { ...form.applyInfo, [name]: '' } })}
        >
          <QVIcon type="close" size={22} color={colors.surface} />
        </Pressable>
      )}
    </Row>
  )
  // An empty value shows '请选择' in the placeholder's colour and is read out the same way, for
  // example '企业规模，请选择'.
  const choice = (kind: 'scale' | 'city', label: string, value: string) => (
    <Row label={label}>
      <Pressable
        role="button"
        aria-label={`${label}，${value || '请选择'}`}
        style={styles.choice}
        onPress={() => onOpenPicker(kind)}
      >
        <Text style={[styles.value, !value && styles.placeholder]}>{value || '请选择'}</Text>
        <QVIcon type="arrow-right" size={28} color={colors.textFaint} />
      </Pressable>
    </Row>
  )
  // The consent and the link to the agreement are separate pressables side by side, so opening the
  // agreement does not tick the box.
  return (
    <>
      <View style={styles.card}>
        {field('enterpriseName', '企业名称', '营业执照上的全称')}
        {field('enterpriseAbbr', '企业简称', '同事们平时怎么叫', { maxLength: 20 })}
        {choice('scale', '企业规模', form.scale)}
        {choice('city', '所在城市', form.currentCityName)}
        {field('enterpriseAddress', '企业地址', '路名、门牌号和大厦')}
        {field('pickUpAddress', '取餐点', '例：一楼大堂前台')}
      </View>
      <View style={styles.card}>
        {field('applicant', '申请人', '怎么称呼您', { maxLength: 20 })}
        {field('applicantMobile', '手机号', '审核结果会发到这里', { inputMode: 'tel', maxLength: 11 })}
        {field('email', '邮箱', '建议填写公司邮箱', { inputMode: 'email', autoCapitalize: 'none' })}
      </View>
      <View style={styles.agreement}>
        <Pressable
          role="checkbox"
          aria-checked={form.agree}
          aria-label="同意企业专送用户服务协议"
          style={styles.agree}
          onPress={() => onChange({ agree: !form.agree })}
        >
          <QVRadio isSelected={form.agree} size={32} />
          <Text style={styles.agreeText}>我已阅读并同意</Text>
        </Pressable>
        <Pressable role="link" onPress={onOpenAgreement}>
          <Text style={[styles.agreeText, styles.link]}>《企业专送用户服务协议》</Text>
        </Pressable>
      </View>
    </>
  )
}

/**
 * The label has a fixed width, which makes the inputs of all rows begin at the same place; the
 * children share what is left.
 */
function Row({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      {children}
    </View>
  )
}

/**
 * minWidth 0 lets an input shrink, so that the clear button still fits beside a long text. The
 * input is as tall as its row, and choice stretches to it, so a press anywhere along the row's
 * height counts.
 */
const styles = StyleSheet.create({
  card: {
    marginHorizontal: ypx(12),
    marginBottom: ypx(12),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(10),
    backgroundColor: colors.surface,
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(50),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
  },
  label: { width: ypx(78), fontSize: ypx(14), fontWeight: '500', color: colors.text },
  input: {
    flex: 1,
    minWidth: 0,
    height: ypx(50),
    fontSize: ypx(14),
    color: colors.text,
    ...withoutFocusRing,
  },
  clear: {
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(16),
    height: ypx(16),
    marginLeft: ypx(6),
    borderRadius: ypx(8),
    backgroundColor: '#ccc',
  },
  choice: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch' },
  value: { flex: 1, fontSize: ypx(14), color: colors.text },
  placeholder: { color: '#bbb' },
  agreement: {
    flexDirection: 'row',
    alignItems: 'center',
    marginHorizontal: ypx(14),
    paddingBottom: ypx(24),
  },
  agree: { flexDirection: 'row', alignItems: 'center', gap: ypx(6) },
  agreeText: { fontSize: ypx(12), lineHeight: ypx(20), color: colors.textFaint },
  link: { color: '#3a6ea5' },
})
