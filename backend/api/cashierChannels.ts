import { json, readRecord, type Site } from '../http'
import type { Chain } from '../model/chain'

const samplePage = `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<body style="margin:0;padding:80px 24px;font-family:sans-serif;text-align:center"><h3>余额支付</h3>
<button onclick="parent.postMessage({ balanceFinish: true }, '*')">完成支付</button></body>`

/** The channels' side of a payment. The phone's pay sheet stands in for their apps, and reports here. */
export function payChannelSite({ payments }: Chain): Site {
  return ({ method, path, body }) => {
    const { paymentNum, paid } = readRecord(body) ?? {}
    switch (`${method} ${path}`) {
      case 'POST /hosts/pay/bill': {
        const attempt = payments.find(paymentNum)
        if (!attempt) return json({ message: '这笔支付已失效' }, 404)
        return json({ title: attempt.purchase.title, amount: attempt.amount })
      }
      case 'POST /hosts/pay/outcome':
        return json({ taken: payments.end(paymentNum, paid === true) })
      case 'GET /hosts/pay/sample':
        return { status: 200, type: 'text/html; charset=utf-8', body: samplePage }
    }
  }
}
