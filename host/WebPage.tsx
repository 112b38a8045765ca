import { Icon } from './icons'
import { pressBack } from './phone/navigator'

/** A web page with a title bar. A page of the phone's own origin gets no hold of the phone. */
export function WebPage({ address, title }: { address?: string; title?: string }) {
  const { origin, host } = new URL(address ?? '', location.href)
  const rights = 'allow-forms allow-popups allow-scripts'
  return (
    <div className="web-page">
      <header>
        <button type="button" aria-label="返回" onClick={pressBack}>
          <Icon name="back" />
        </button>
        <h1>{title || host}</h1>
      </header>
      <iframe
        title={title || host}
        src={address}
        sandbox={origin === location.origin ? rights : `${rights} allow-same-origin`}
      />
    </div>
  )
}
