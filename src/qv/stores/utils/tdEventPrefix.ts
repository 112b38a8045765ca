import { kxEvent, tdEvent } from '@/qv/stores/core/tracking'

/** The name of an event in the scene where it happens. */
export function tdEventPrefix(
  sceneType: string | undefined,
  suffix: string,
  { popActionType }: { popActionType?: string } = {},
) {
  if (popActionType === 'confirm') return `confirmagainfloating_${suffix}`
  return `${sceneType === 'menu' ? 'choosestorefloating' : 'stores'}_${suffix}`
}

/** A tap is told twice: as a plain event and as a business event, which may say more. */
export function trackTap(
  name: string,
  params: Record<string, string> = {},
  more: Record<string, string> = {},
) {
  tdEvent(`${name}_click`, params)
  kxEvent(name, { params: { ...params, ...more } })
}
