import { i18n } from '@/common/base-core/i18n/i18n'
import { t } from '@/common/base-core/i18n/t'
import { traits } from '@/common/base-core/traits'

const namespace = 'base-api'

export const TIPS_1 = '系统迷路啦，请稍后再试~'
export const TIPS_2 = '网络异常，请稍后重试~'

const english = {
  [TIPS_1]: 'We have lost our way. Please try again later.',
  [TIPS_2]: 'The network is not working. Please try again later.',
  JSON解析失败: 'unreadable reply',
  网络超时: 'time-out',
  网络不可用: 'no network',
}

/** What the request layer tells the customer, in the customer's language where the bundle has several. */
export function requestText(text: keyof typeof english): string {
  return traits.requestTextsTranslated ? t(text, namespace) : text
}

if (traits.requestTextsTranslated) {
  i18n.onInitialized(() => {
    i18n.addResources('en', namespace, english)
    i18n.addResources('zh', namespace, Object.fromEntries(Object.keys(english).map((text) => [text, text])))
  })
}
