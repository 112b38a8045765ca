import { useEffect, useRef } from 'react'
import { Image, StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { env } from '@/common/base-core/env'
import { navigatorService } from '@/common/base-core/hostServices'
import { layoutService } from '@/common/base-core/layoutService'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { shared } from '@/common/cashier/parts/look'
import { SheetButton } from '@/common/cashier/parts/SheetButton'
import latePicture from '@/common/cashier/recharge/icons/late.svg'
import { trackClick, trackExposure } from '@/common/cashier/recharge/tracking'
import { hostAddress } from '@/common/network/deployment'
import { throttle } from '@/platform/callLimits'
import { RechargeSheetHeader } from './RechargeSheetHeader'

interface RechargeTimeoutProps {
  onClose: () => void
  onRefresh: () => void
}

const contactService = throttle(
  async () => {
    trackClick('paymentcompletedfloating_contactservice')
    const user = await baseAuth.getUser().catch(() => null)
    const query = new URLSearchParams({ scene: 'ZDK_00033', userCode: user?.su?.userCode ?? '', orderId: '' })
    const h5 = `${hostAddress('service', { test: env.configs.isUat })}entry?${query}`
    await navigatorService.jumpUri?.({ url: 'qvapplinkurl://t2/?title=在线客服', body: { h5 } })
  },
  500,
  { trailing: false },
)

/** The credit has not come in time. */
export function RechargeTimeout({ onClose, onRefresh }: RechargeTimeoutProps) {
  // The credit may still come while the question is open.
  const hideQuestion = useRef<() => void>(undefined)
  useEffect(() => () => hideQuestion.current?.(), [])

  function askBeforeClosing() {
    trackClick('paymentcompletedfloating_close')
    trackExposure('timeoutretentionpopup_page')
    const answer = (name: string, action?: () => void) => () => {
      trackClick(`timeoutretentionpopup_${name}`)
      action?.()
    }
    hideQuestion.current?.()
    hideQuestion.current = layoutService.confirm({
      title: '充值到账会短暂延迟',
      content: '您可以刷新重试或联系客服咨询',
      lessBtnText: '不想等了',
      lessBtnStyle: styles.lesser,
      lessBtnFontStyle: styles.lesserText,
      btnText: '刷新重试',
      onClose: answer('close'),
      onLessBtnClick: answer('nowait', onClose),
      onBtnClick: answer('refreshretry', onRefresh),
    })
  }
  function refresh() {
    trackClick('paymentcompletedfloating_refreshretry')
    onRefresh()
  }

  return (
    <View>
      <RechargeSheetHeader onClose={askBeforeClosing} />
      <Image source={{ uri: latePicture }} style={styles.picture} />
      <Text role="heading" style={styles.title}>
        到账超时
      </Text>
      <Text style={styles.title}>请点击刷新重试</Text>
      <Text style={styles.hint}>若仍未到账，请联系客服咨询</Text>
      <View style={[shared.row, styles.buttons]}>
        <SheetButton title="联系客服" plain onPress={contactService} />
        <SheetButton title="刷新重试" onPress={refresh} />
      </View>
    </View>
  )
}

const themeRed = '#E40030'

const styles = StyleSheet.create({
  picture: { alignSelf: 'center', width: ypx(140), height: ypx(100), marginBottom: ypx(14) },
  title: {
    color: colors.text,
    fontSize: ypx(18),
    lineHeight: ypx(27),
    fontWeight: '600',
    textAlign: 'center',
  },
  hint: { marginTop: ypx(6), color: colors.textFaint, fontSize: ypx(13), textAlign: 'center' },
  buttons: { marginTop: ypx(36), paddingHorizontal: ypx(16), gap: ypx(12) },
  lesser: { borderColor: themeRed },
  lesserText: { color: themeRed },
})
