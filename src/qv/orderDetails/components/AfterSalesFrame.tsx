import { type ComponentProps, type ReactNode, useEffect } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useBackAction } from '@/common/base-components/slideEvent'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { showFieldInUse } from '@/platform/keyboard'
import { useOneAtATime } from '@/platform/oneAtATime'
import { useKeyboardRoom } from '@/qv/address/pages/edit-form/useKeyboardRoom'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { KIT_RED, SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { PAGE_KEYS } from '@/qv/orderDetails/model/status/keys'
import { doShowAlert } from '@/qv/orderDetails/state/slice'
import { OrderDetailAlert } from './OrderDetailAlert'

interface AfterSalesFrameProps {
  title: string
  footer?: ReactNode
  /** The customer has written something, and is asked before it is given up. */
  hasWritten?: boolean
  children: ReactNode
}

function askToLeave() {
  doShowAlert({
    title: '确定离开吗？',
    desc: '已填写的内容不会保存',
    confirmText: '离开',
    cancelText: '继续填写',
    cancelTextRed: true,
    onConfirm(close) {
      close()
      nav.navigateBack()
    },
  })
}

/** A column of cards on a page that was opened from an order, and that has nothing to show without it. */
export function AfterSalesFrame({ title, footer, hasWritten = false, children }: AfterSalesFrameProps) {
  const hasOrder = useAppSelector((state) => Boolean(state.order_detail.data))
  const isAsking = hasOrder && hasWritten
  useBackAction(isAsking, askToLeave)
  const { footerRef, footerLift } = useKeyboardRoom()
  // The raised footer has taken room from the form.
  useEffect(() => {
    if (footerLift > 0) showFieldInUse()
  }, [footerLift])
  return (
    <BasePage
      title={title}
      onLeftClick={isAsking ? askToLeave : undefined}
      backgroundColor={colors.page}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={styles.column}
      showCustomFooter={hasOrder && Boolean(footer)}
      renderFooter={
        <View ref={footerRef} style={[styles.footer, { paddingBottom: footerLift }]}>
          {footer}
        </View>
      }
      renderModelContent={<OrderDetailAlert />}
    >
      {hasOrder ? children : <NoOrder />}
    </BasePage>
  )
}

function NoOrder() {
  const status = useAppSelector((state) => state.order_detail.orderStatus)
  const isLoginOver = status?.key === PAGE_KEYS.LOGIN_OVER
  const goBack = useOneAtATime(() => nav.navigateBack())
  return (
    <Nothing
      titleArr={[isLoginOver ? status.title : '没有找到订单']}
      subtitleArr={[isLoginOver ? '请返回订单页登录' : '请从订单详情页进入']}
      btnArr={[{ text: '返回', handler: goBack }]}
    />
  )
}

export const Nothing = (props: ComponentProps<typeof CommonErrorView>) => (
  <CommonErrorView {...props} containerStyle={styles.nothing} />
)

interface SubmitBarProps {
  text: string
  /** Something is still missing; the button looks so, and a tap is there to say what. */
  muted?: boolean
  disabled?: boolean
  onPress(): void
}

export function SubmitBar({ text, muted, disabled, onPress }: SubmitBarProps) {
  return (
    <View style={styles.bar}>
      <Pressable
        role="button"
        disabled={disabled}
        onPress={() => onPress()}
        style={[styles.button, (muted || disabled) && styles.muted]}
      >
        <Text style={styles.label}>{text}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  column: { gap: ypx(16), padding: ypx(16) },
  footer: { backgroundColor: colors.surface },
  nothing: { marginTop: ypx(96), backgroundColor: colors.page },
  bar: {
    paddingTop: ypx(10),
    paddingHorizontal: ypx(16),
    paddingBottom: Math.max(ypx(12), SAFE_BOTTOM_HEIGHT),
    backgroundColor: colors.surface,
  },
  button: {
    height: ypx(46),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ypx(23),
    backgroundColor: KIT_RED,
  },
  muted: { backgroundColor: colors.disabled },
  label: { color: '#ffffff', fontSize: ypx(16), fontWeight: '500' },
})
