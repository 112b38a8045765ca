/*
 * Checks the rules of the application form: which message validate gives for which fault, and how
 * isFull differs from it.
 */
import { expect, test } from 'vitest'
import { type ApplyFormState, emptyForm, isFull, validate } from './applyForm'

/**
 * Passes every rule, so a case built from it fails for the change it makes and nothing else.
 */
const full: ApplyFormState = {
  applyInfo: {
    enterpriseName: '青禾科技有限公司',
    enterpriseAbbr: '青禾',
    enterpriseAddress: '陆家嘴环路1366号',
    pickUpAddress: '一楼大堂',
    applicant: '林晓',
    applicantMobile: '13800000001',
    email: 'lin@qinghe.example.com',
  },
  scale: '50-200人',
  currentCityName: '上海',
  gbCityCode: '310100',
  agree: true,
}
/**
 * applyInfo is spread last and merged with the full one, so a case names just the fields that
 * differ.
 */
const having = (info: Partial<ApplyFormState['applyInfo']>, rest: Partial<ApplyFormState> = {}) => ({
  ...full,
  ...rest,
  applyInfo: { ...full.applyInfo, ...info },
})

// The case with two faults pins the order: the missing city is reported before the wrong phone.
test.each([
  ['everything', full, ''],
  ['nothing', emptyForm(), '请填写企业名称'],
  ['spaces for a name', having({ enterpriseName: '  ' }), '请填写企业名称'],
  ['no city, and a wrong phone', having({ applicantMobile: '1' }, { currentCityName: '' }), '请选择城市'],
  ['a phone number that is too short', having({ applicantMobile: '1380000' }), '请填写正确的手机号'],
  ['a mail address without a domain', having({ email: 'lin@qinghe' }), '请填写正确的申请人邮箱'],
  ['no consent', having({}, { agree: false }), '请勾选同意《企业专送用户服务协议》'],
])('an application with %s', (_case, form, msg) => {
  expect(validate(form)).toEqual({ valid: !msg, msg })
})

test('a form is full also when something in it is wrong', () => {
  // 'x' is no mail address yet counts as filled in; only the empty one makes the form not full.
  expect([isFull(having({ email: 'x' })), isFull(having({ email: '' }))]).toEqual([true, false])
})
