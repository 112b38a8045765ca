/*
 * Draws a button for each question and, below the buttons, the answers or the reason there are
 * none. Points and coupons go through asMember, which supplies the token; the cities need no
 * login. A tap is tracked first, then the old answers are cleared, then the question is run.
 */
import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { asMember } from '@/common/auth/asMember'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { apiGeneral } from '@/common/network/apiGeneral'
import { tracker } from '@/common/tracking/tracker'

// For the bench, which has no use for buttons.
Object.assign(window, { apiGeneral })

const points = () =>
  asMember(async (token) => {
    const options = { type: 'GET', url: '/vgold/gold', params: { token }, needFingerPrint: true }
    const { data } = await apiGeneral.exec<{ data: { gold: number } }>(
      { ...options, domainCode: 'appcommon' },
      undefined,
      true,
    )
    return `积分 ${data.gold}`
  })

const coupons = () =>
  asMember(async (token) => `优惠券 ${(await apiGeneral.getCoupon(token)).data.totalCount}`)

/** An answer is missing when the customer does not sign in. */
const questions: Record<string, () => Promise<(string | undefined)[]>> = {
  查积分: async () => [await points()],
  // Both requests start together under the same login, so when it has ended both fail and have to
  // share one new login.
  查积分和优惠券: () => Promise.all([points(), coupons()]),
  async 查城市() {
    // The timeout is short so that a reply delayed by 1500 ms counts as timed out.
    const { data } = await apiGeneral.exec<{ data: unknown[] }>({
      type: 'GET',
      url: '/common/cities',
      timeout: 1000,
    })
    return [`城市 ${data.length}`]
  },
}

export default function RequestsPage() {
  const [answers, setAnswers] = useState<(string | undefined)[]>([])
  useEffect(() => tracker.onPageEvent('requests', { from: 'home' }, { id: 'r-1' }), [])

  async function ask(question: string) {
    tracker.onClickEvent('requests_ask', { question })
    // Clearing first keeps an earlier answer from passing for the new one while the request is
    // under way.
    setAnswers([])
    // A rejection becomes a single line with the error's message, or its code if it has no
    // message. With two requests, one failure replaces both answers.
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
