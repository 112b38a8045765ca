import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { apiGeneral } from '@/common/network/apiGeneral'
import { tracker } from '@/common/tracking/tracker'

// For the bench, which has no use for buttons.
Object.assign(window, { apiGeneral })

/** As the screens do it: nobody asks without a login, and one that is over is replaced by a new one. */
async function asMember<Reply>(ask: (token?: string) => Promise<Reply>): Promise<Reply> {
  const user = (await baseAuth.getUser()) ?? (await baseAuth.login())
  try {
    return await ask(user?.token)
  } catch (error) {
    if ((error as { code?: unknown }).code !== '521904') throw error
    await baseAuth.logout()
    return ask((await baseAuth.login())?.token)
  }
}

const points = () =>
  asMember(async (token) => {
    const options = { type: 'GET', url: '/vgold/gold', params: { token }, needFingerPrint: true }
    const { data } = await apiGeneral.exec({ ...options, domainCode: 'appcommon' }, undefined, true)
    return `积分 ${data.gold}`
  })

const coupons = () =>
  asMember(async (token = '') => `优惠券 ${(await apiGeneral.getCoupon(token)).data.totalCount}`)

const questions: Record<string, () => Promise<string[]>> = {
  查积分: async () => [await points()],
  查积分和优惠券: () => Promise.all([points(), coupons()]),
  async 查城市() {
    const { data } = await apiGeneral.exec({ type: 'GET', url: '/common/cities', timeout: 1000 })
    return [`城市 ${data.length}`]
  },
}

export default function RequestsPage() {
  const [answers, setAnswers] = useState<string[]>([])
  useEffect(() => tracker.onPageEvent('requests', { from: 'home' }, { id: 'r-1' }), [])

  async function ask(question: string) {
    tracker.onClickEvent('requests_ask', { question })
    setAnswers([])
    setAnswers(await questions[question]().catch((error) => [`没有查到：${error.message ?? error.code}`]))
  }
  return (
    <BasePage title="请求">
      <View style={{ gap: rpx(24), padding: rpx(32) }}>
        {Object.keys(questions).map((question) => (
          <Pressable key={question} accessibilityRole="button" onPress={() => ask(question)}>
            <Text>{question}</Text>
          </Pressable>
        ))}
        {answers.map((answer) => (
          <Text key={answer}>{answer}</Text>
        ))}
      </View>
    </BasePage>
  )
}
