import type { WireProtocol } from '@/qv/ordering-shared/primeProtocol'
import type { ApiFamily } from './family'

const agreements = new Map<unknown, WireProtocol>([
  [
    'huiyuanfufeixieyi',
    {
      title: '付费会员卡服务协议',
      data: [
        '<h3>一、服务内容</h3>',
        '<p>付费会员卡自购买成功之时生效，有效期内可享受卡面所列的会员价、免配送费等权益。</p>',
        '<h3>二、使用规则</h3>',
        '<p>权益仅限本人账号使用，不可转让或兑换现金；适用餐厅与餐品以点餐页面为准。</p>',
        '<h3>三、退款</h3>',
        '<p>未使用任何权益的会员卡，可在购买后&nbsp;7&nbsp;日内申请退款。随单购买的会员卡在订单取消时一并退回。</p>',
      ].join(''),
    },
  ],
])

/** Texts that the marketing people keep, by their keys. */
export const agreementsApi: ApiFamily = {
  bases: ['ad'],
  isUnsigned: true,
  failure: ({ code, message }) => ({ code: Number(code), msg: message }),
  routes: {
    'GET /ad/public/configure': ({ params }) => ({ code: 0, data: agreements.get(params.key) ?? {} }),
  },
}
