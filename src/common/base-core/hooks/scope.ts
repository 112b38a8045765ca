// biome-ignore-all lint/correctness/useHookAtTopLevel: `useScopeCreator` makes a hook and is none
import { useMemo } from 'react'
import type { PageInstance } from '@/platform/navigation/container'
import { getCurrentInstance } from '@/platform/navigation/currentInstance'

/**
 * Where a component looks for other elements of its page. On other platforms a component has a scope of
 * its own; in the app the page is the only one, so the lookups answer nothing.
 */
export interface Scope {
  ref: { current: any }
  getScope(): undefined
}

const createScope = (): Scope => ({ ref: { current: null }, getScope: () => undefined })

/** A `useScope` on the given memory: it answers the same record for as long as the component is there. */
export function useScopeCreator(hooks: { useMemo<Value>(factory: () => Value, dependencies: []): Value }) {
  return (): Scope => hooks.useMemo(createScope, [])
}

export const useScope = useScopeCreator({ useMemo })

export function getRootScopeSync(): PageInstance | undefined {
  return getCurrentInstance().page
}

export function getWrapperScopeSync(): null {
  return null
}

export async function getWrapperScope(_component?: unknown): Promise<undefined> {
  return undefined
}
