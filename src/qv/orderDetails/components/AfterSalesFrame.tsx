import { type ComponentProps, type ReactNode, useEffect, useState } from 'react'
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
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { SAFE_BOTTOM_HEIGHT } from '@/qv/common-components/common/commonComponentsConstants'
import { liesOnOrder } from '@/qv/orderDetails/detail/OrderVisit'
import { PAGE_KEYS } from '@/qv/orderDetails/model/status/keys'
import { loadOrderDetail, signInForOrder } from '@/qv/orderDetails/state/loading'
import { askToLeave } from '@/qv/ordering-shared/askToLeave'
import { OrderDetailAlert } from './OrderDetailAlert'
import { useOrderBelow } from './useOrderBelow'

interface AfterSalesFrameProps {
  title: string
  footer?: ReactNode
  /** The customer has written something, and is asked before it is given up. */
  hasWritten?: boolean
  children: ReactNode
}

const leave = () => askToLeave('已填写的内容不会保存', () => nav.navigateBack())

/** Sends a form, which answers whether it is in; `isSent`: it is on its way or in, so that leaving loses nothing. */
export function useSubmit(send: () => Promise<boolean | undefined>) {
  const [isSent, setSent] = useState(false)
  const submit = useOneAtATime(async () => {
    let isIn: boolean | undefined
    setSent(true)
    try {
      isIn = await send()
    } finally {
      setSent(Boolean(isIn))
    }
  })
  return { submit, isSent }
}

/**
 * A column of cards on a page that was opened from an order, and that has nothing to show without it. What was written
 * lives in the page itself, so that it is there again when the order is.
 */
export function AfterSalesFrame({ title, footer, hasWritten = false, children }: AfterSalesFrameProps) {
  const hasOrder = useOrderBelow()
  useBackAction(hasWritten, leave)
  const { footerRef, footerLift } = useKeyboardRoom()
  // The raised footer has taken room from the form.
  useEffect(() => {
    if (footerLift > 0) showFieldInUse()
  }, [footerLift])
  return (
    <BasePage
      title={title}
      onLeftClick={hasWritten ? leave : undefined}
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

/** What stands in the place of an order that has not come. */
export function NoOrder() {
  const status = useAppSelector((state) => state.order_detail.orderStatus)
  const goBack = useOneAtATime(() => nav.navigateBack())
  const signIn = useOneAtATime(signInForOrder)
  if (status?.key === PAGE_KEYS.LOGIN_OVER)
    return (
      <Nothing
        titleArr={[status.title]}
        subtitleArr={[status.desc ?? '']}
        btnArr={[{ text: status.signIn ?? '', handler: signIn }]}
      />
    )
  // It is on its way.
  if (!status && liesOnOrder()) return null
  if (status?.showRetryButton)
    return <LoadFailed text={status.desc} onRetry={() => loadOrderDetail({ busy: true })} />
  return (
    <Nothing
      titleArr={['没有找到订单']}
      subtitleArr={['请从订单详情页进入']}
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
    backgroundColor: colors.kitRed,
  },
  muted: { backgroundColor: colors.disabled },
  label: { color: colors.surface, fontSize: ypx(16), fontWeight: '500' },
})
