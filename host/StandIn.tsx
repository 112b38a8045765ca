import { useOneAtATime } from '@/platform/oneAtATime'
import { Icon } from './icons'
import { notify } from './phone/banner'
import { pressBack } from './phone/navigator'
import { outsideBundles } from './phone/outsideBundles'
import type { StackEntry } from './phone/routeStack'
import { setInvoice } from './phone/user'

/** How an application for an order's invoice can end; the app then tells its state. */
function InvoiceOutcomes({ orderId }: { orderId: string }) {
  const end = useOneAtATime((invoice: 'underWay' | 'issued') =>
    setInvoice(orderId, invoice)
      .then(pressBack)
      .catch(({ message }) => notify({ title: '电子发票', text: message })),
  )
  return (
    <div className="outcomes">
      <button type="button" className="main" onClick={() => end('issued')}>
        开票成功
      </button>
      <button type="button" className="plain" onClick={() => end('underWay')}>
        已提交，等待开票
      </button>
    </div>
  )
}

/** In place of a page of a bundle that this phone does not have: it names what was asked for. */
export function StandIn({ entry: { appId, page, params } }: { entry: StackEntry }) {
  const bundle = outsideBundles.get(appId)
  const title = bundle?.pages[page] ?? bundle?.name
  return (
    <section className="web-page stand-in" aria-label={title}>
      <header>
        <button type="button" aria-label="返回" onClick={pressBack}>
          <Icon name="back" />
        </button>
        <h1>{title}</h1>
      </header>
      <main>
        <p>这个页面属于“{bundle?.name}”，开发用的手机没有安装它。应用请求的是：</p>
        <dl>
          {Object.entries({ 程序包: appId, 页面: page, ...params }).map(([name, value]) => (
            <div key={name}>
              <dt>{name}</dt>
              <dd>{String(value)}</dd>
            </div>
          ))}
        </dl>
        {page === 'receiptSubmitReceipt' && <InvoiceOutcomes orderId={String(params.orderId)} />}
      </main>
    </section>
  )
}
