import { onTestFinished, vi } from 'vitest'
import { bindRef, getPopLayer, type PopKind, popName, unbindRef } from '@/qv/ordering-shared/popups/popLayers'

/** A popup in which the customer chooses so, or which they close. */
export function popup(
  kind: PopKind,
  choose: (params: never) => object | undefined | Promise<object>,
  page: Parameters<typeof popName>[0] = 'menu',
) {
  const name = popName(page, kind)
  const opened = vi.fn(async (params: object) => {
    const data = await choose(params as never)
    if (data) getPopLayer(name).callback({ data })
    else getPopLayer(name).dismiss()
  })
  bindRef(name, kind, { $$id: kind, state: { opened: false }, open: opened, close: () => {} })
  onTestFinished(() => unbindRef(name, kind))
  return opened
}
