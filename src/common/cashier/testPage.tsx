import { useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { asMember } from '@/common/auth/asMember'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { layoutService } from '@/common/base-core/layoutService'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { sleep } from '@/common/base-core/utilities/async'
import { hostAddress } from '@/common/network/deployment'
import { ServiceClient, toApiError } from '@/common/network/ServiceClient'
import { usePage } from '@/platform/navigation/PageContext'
import { BusyView } from './BusyView'
import { whileBusy } from './busy'
import { cashierHost } from './config'
import { openWithNavigate } from './open'
import type { CashierParams, CashierResult } from './params'

/** Only test systems know this call. */
class SampleOrders extends ServiceClient {
  protected host = () => cashierHost('')
  protected checkError = (body: Record<string, string>) => toApiError(body.errCode, body.errMsg)

  place = (token: string, benefits: boolean) =>
    this.post<{ data: CashierParams }>('/cashier/test/order', { token, benefits }, { apiName: '' })
}

const sampleOrders = new SampleOrders()

/** Opens a pay address in the host's web view. */
const openH5Url = (url: string) =>
  nav.navigateWithAction({ url: `${env.configs.businessName}applinkurl://t2/`, body: { h5: url } })

/** For developers. A link may bring the cashier's parameters as the JSON text `params`. */
export default function CashierTestPage() {
  const linked = usePage<{ params: string }>()?.options.params
  const [heard, setHeard] = useState<string[]>([])

  const hear = (name: string) => (result: CashierResult) => {
    setHeard((before) => [...before, `${name} ${result.paystatus}`])
    return nav.navigateBack()
  }
  async function paySample({ benefits = false } = {}) {
    // The request has shown its failure.
    const params = linked
      ? JSON.parse(linked)
      : (await asMember((token) => sampleOrders.place(token, benefits)).catch(() => undefined))?.data
    if (!params) return
    openWithNavigate({
      onSuccess: hear('onSuccess'),
      onFailed: hear('onFailed'),
      onCancel: hear('onCancel'),
      ...params,
    })
  }
  const actions: Record<string, () => unknown> = {
    测试下单: () => paySample(),
    福利积分订单: () => paySample({ benefits: true }),
    登录: () => baseAuth.login(),
    openH5: () => openH5Url(`${hostAddress('pay', { test: true })}sample`),
    showToast: () => layoutService.toast('收银台提示'),
    openThridPay: () => whileBusy('thirdPay', sleep(2000)),
  }

  return (
    <BasePage title="收银台" renderModelContent={<BusyView />}>
      {Object.entries(actions).map(([name, action]) => (
        <Pressable key={name} role="button" style={styles.button} onPress={action}>
          <Text style={styles.text}>{name}</Text>
        </Pressable>
      ))}
      <Text role="log" style={[styles.text, styles.log]}>
        {heard.join('\n')}
      </Text>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  button: {
    marginTop: ypx(12),
    marginHorizontal: ypx(12),
    padding: ypx(14),
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
  },
  text: { color: colors.text, fontSize: ypx(15), textAlign: 'center' },
  log: { margin: ypx(16) },
})
