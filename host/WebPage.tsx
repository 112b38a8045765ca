import { useEffect, useState } from 'react'
import { Icon } from './icons'
import { pressBack } from './phone/navigator'

/** The title that a page of the phone's own origin gives itself. Its frame is closed to the phone, so it is read anew. */
function useOwnTitle(address?: string): string {
  const [title, setTitle] = useState('')
  useEffect(() => {
    if (!address) return
    fetch(address)
      .then((reply) => reply.text())
      .then((page) => setTitle(new DOMParser().parseFromString(page, 'text/html').title))
      .catch(() => setTitle(location.host))
  }, [address])
  return title
}

/** A web page with a title bar. A page of the phone's own origin gets no hold of the phone. */
export function WebPage({ address, title }: { address?: string; title?: string }) {
  const { origin, host } = new URL(address ?? '', location.href)
  const isOwn = origin === location.origin
  const ownTitle = useOwnTitle(isOwn && !title ? address : undefined)
  const rights = 'allow-forms allow-popups allow-scripts'
  return (
    <div className="web-page">
      <header>
        <button type="button" aria-label="返回" onClick={pressBack}>
          <Icon name="back" />
        </button>
        <h1>{isOwn ? title || ownTitle : host}</h1>
      </header>
      <iframe title={title || host} src={address} sandbox={isOwn ? rights : `${rights} allow-same-origin`} />
    </div>
  )
}
