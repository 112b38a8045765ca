/*
 * Holds the page's open popups as a list that `PopPortalHost` draws in order. Popups are addressed
 * by name, for showing as for hiding, while the id serves as the host's drawing key.
 */
import type { ReactNode } from 'react'
import { createSlice } from '@/common/base-core/store'

export interface Portal {
  name: string
  component: ReactNode
  options: Record<string, unknown>
  id: string
}

interface Popup {
  name: string
  component: ReactNode
  options?: Record<string, unknown>
}

const newId = () => Math.random().toString(36).slice(2) + Date.now().toString(36)

/** The popups of a page, the topmost last; each name is there once. */
export const basePop = createSlice({
  name: 'base_pop',
  initialState: { portals: [] as Portal[] },
  reducers: {
    show(draft, { payload: { name, component, options = {} } }: { type: string; payload: Popup }) {
      const others = draft.portals.filter((portal) => portal.name !== name)
      // A popup shown again moves to the end with a new id, so the host mounts it afresh: a, b,
      // then a again leaves b, a.
      draft.portals = [...others, { name, component, options, id: newId() }]
    },
    hide(draft, { payload: name }: { type: string; payload: string }) {
      draft.portals = draft.portals.filter((portal) => portal.name !== name)
    },
    hideAll(draft) {
      draft.portals = []
    },
  },
})
