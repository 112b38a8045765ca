import { useCallback, useEffect, useRef, useState } from 'react'
import { attachFrame, type Container, changeContainer } from './phone/containers'
import { filesOf } from './phone/miniProgram'
import { dragRows } from './phone/mouseDrag'
import { bundleNames, goHome, restartBundle } from './phone/navigator'
import { watchTyping } from './phone/typing'

/** The first start from the source takes longer than any of the built app. */
const patience = import.meta.env.DEV ? 45_000 : 15_000

/** Covers a bundle that still starts; one that takes too long can be tried again or left. */
function Splash({ container }: { container: Container }) {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const alarm = setTimeout(() => setLate(true), patience)
    return () => clearTimeout(alarm)
  }, [])
  return (
    <div className="splash">
      {isLate ? (
        <div role="alert">
          <p>{bundleNames[container.bundleId]}还没有打开</p>
          <div className="row">
            <button type="button" className="plain" onClick={goHome}>
              返回首页
            </button>
            <button type="button" className="main" onClick={() => restartBundle(container)}>
              重试
            </button>
          </div>
        </div>
      ) : (
        <i aria-hidden="true" />
      )}
    </div>
  )
}

/** One running bundle. The element must never move in the document, or the bundle would start anew. */
export function ContainerView({ container }: { container: Container }) {
  const { id, bundleId, launch, painted } = container
  const attach = useCallback((frame: HTMLIFrameElement | null) => attachFrame(id, frame), [id])
  const hasLoaded = useRef(false)
  function loaded(inside: Window | null) {
    // A bundle that reloads is back on the page it was launched with, whatever the stack says.
    if (hasLoaded.current) return void restartBundle(container)
    hasLoaded.current = true
    if (!inside) return
    // A link that comes while it begins anew waits for it.
    inside.addEventListener('beforeunload', () => changeContainer(id, { painted: false }))
    watchTyping(id, inside)
    dragRows(inside.document.documentElement)
  }
  return (
    <>
      <iframe
        ref={attach}
        name={JSON.stringify(launch)}
        title={bundleNames[bundleId]}
        src={`/bundles/${filesOf(bundleId)}/`}
        onLoad={({ currentTarget }) => loaded(currentTarget.contentWindow)}
      />
      {!painted && <Splash container={container} />}
    </>
  )
}
