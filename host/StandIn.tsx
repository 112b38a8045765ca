import { Icon } from './icons'
import { pressBack } from './phone/navigator'
import { outsideBundles } from './phone/outsideBundles'
import type { StackEntry } from './phone/routeStack'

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
      <p>这个页面属于“{bundle?.name}”，开发用的手机没有安装它。应用请求的是：</p>
      <dl>
        {Object.entries({ 程序包: appId, 页面: page, ...params }).map(([name, value]) => (
          <div key={name}>
            <dt>{name}</dt>
            <dd>{String(value)}</dd>
          </div>
        ))}
      </dl>
    </section>
  )
}
