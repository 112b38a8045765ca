/*
 * Lays out the page on which a company applies for the service. useRegistration supplies the data
 * and the actions, and this component decides what to show from them. While state is 'waiting',
 * 'guest' or 'failed' there is a spinner, a call to sign in or a retry; once it is 'there', the
 * register status chooses between the form and the result. The submit footer and the shape of the
 * service button follow the same choice.
 */
import { useRef } from 'react'
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import type { SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { ApplyForm } from './register/ApplyForm'
import { ApplyResult } from './register/ApplyResult'
import { ApplyStep } from './register/ApplyStep'
import { CustomerService } from './register/CustomerService'
import { RepeatPop } from './register/RepeatPop'
import { ScalePicker } from './register/ScalePicker'
import { useRegistration } from './register/useRegistration'

/** "申请服务": a company asks to be served, and sees how far that has come. */
export default function RegisterPage() {
  const page = useRegistration()
  // Opens the sheet from outside: ApplyForm asks for 'scale', the page calls openAction on this
  // handle, and ScalePicker closes itself through the same one. The picker is rendered in every
  // state, not just with the form.
  const scalePicker = useRef<SlideLayerHandle>(null)
  // A value in served brings up RepeatPop, and hideRepeatPop is what the dialog calls to be rid of
  // it. Its name falls back to '该企业' when null or undefined.
  const { state, registration, form, served } = page
  const registerStatus = registration?.registerStatus
  // No status means that nothing has been applied for yet. A refused application has the status
  // 'fail', so it shows ApplyResult, whose button calls applyAgain, and not the form.
  const isForm = state === 'there' && !registerStatus
  // The muted style changes only the look of the submit button. Its onClick stays attached, so
  // page.submit is also called for a form that is not full and while an earlier submission is
  // under way. The scroll view's "handled" lets a press on a button count at once while the
  // keyboard is open, instead of merely closing it.
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.surface}
      renderHeader={
        <Header
          title="申请服务"
          color="#000"
          fontSize={17}
          backgroundColor={colors.surface}
          borderBottomColor="#e1e1e1"
          borderBottomWidth={1}
        />
      }
      showCustomFooter={isForm}
      renderFooter={
        <View style={styles.footer}>
          <QVButton
            title="提交"
            style={[styles.submit, (!page.isInfoFull || page.submiting) && styles.muted]}
            textStyle={styles.submitText}
            onClick={page.submit}
          />
        </View>
      }
      renderModelContent={
        <>
          {state === 'there' && (
            <CustomerService customeClass={isForm ? 'squre' : 'box'} onCSClick={page.openService} />
          )}
          {served && (
            <RepeatPop
              enterpriseName={served.enterpriseName ?? '该企业'}
              onClosePop={page.hideRepeatPop}
              onConfirmBind={page.confirmBind}
              onCSClick={page.openService}
            />
          )}
          <ScalePicker
            ref={scalePicker}
            scale={form.scale}
            onSendPickerValue={(scale) => page.change({ scale })}
          />
        </>
      }
    >
      {state === 'waiting' && <ActivityIndicator color={colors.brand} style={styles.waiting} />}
      {state === 'guest' && (
        <ListEmpty texts="登录后才能申请企业专送" action="去登录" onPress={page.signIn} />
      )}
      {state === 'failed' && <LoadFailed text="申请状态没有取到" onRetry={page.getRegisterStatus} />}
      {isForm && (
        <ScrollView style={styles.form} keyboardShouldPersistTaps="handled">
          <ApplyStep onShareClick={page.share} />
          <ApplyForm
            form={form}
            onChange={page.change}
            onOpenPicker={(kind) =>
              kind === 'scale' ? scalePicker.current?.openAction() : page.chooseCity()
            }
            onOpenAgreement={page.openAgreement}
          />
        </ScrollView>
      )}
      {registerStatus && state === 'there' && (
        <ApplyResult
          {...registration}
          registerStatus={registerStatus}
          onTryClick={page.orderPrivately}
          onOrderClick={page.orderForCompany}
          onShareClick={page.share}
          onApplyClick={page.applyAgain}
        />
      )}
    </BasePage>
  )
}

/**
 * The footer adds the bottom holder to its height and again as padding. With a holder of 34 it is
 * ypx(70) + 34 tall, the padding takes the 34, and the button is centred in the ypx(70) above.
 */
const styles = StyleSheet.create({
  waiting: { marginTop: ypx(120) },
  form: { flex: 1, backgroundColor: '#f5f5f5' },
  footer: {
    justifyContent: 'center',
    height: ypx(70) + screen.iphoneXBottomHolderHeight,
    paddingHorizontal: ypx(16),
    paddingBottom: screen.iphoneXBottomHolderHeight,
    backgroundColor: colors.surface,
  },
  submit: { width: '100%', height: ypx(46), backgroundColor: colors.brand },
  muted: { backgroundColor: colors.disabled },
  submitText: { fontSize: ypx(16), fontWeight: '700', color: colors.surface },
})
