import type { Tab } from './TabContainer'

/** In milliseconds. */
export const ANIMATION_DURATION = {
  ENTRANCE: 800,
  ENTRANCE_DELAY: 300,
  TAB_SWITCH: 300,
  ITEM_BACKGROUND: 300,
}

// What follows is for callers outside, who build tabs and panes of their own.

/** How far a drag goes before it counts, and the part of the width at which it changes the tab. */
export const GESTURE_CONFIG = { SCROLL_THRESHOLD: 5, SWITCH_THRESHOLD: 0.2 }

export const toCSSTime = (milliseconds: number) => `${milliseconds}ms`

interface DrawnTab {
  tab: Tab
  index: number
  isActive?: boolean
  isNearActiveItem?: boolean
}

/** Whether a pane may stay as it is drawn. */
export const defaultContentCompare = (a: DrawnTab, b: DrawnTab) =>
  a.isActive === b.isActive &&
  a.isNearActiveItem === b.isNearActiveItem &&
  a.tab.id === b.tab.id &&
  a.index === b.index

/** The same of a tab, which has a badge. */
export const defaultHeaderCompare = (a: DrawnTab, b: DrawnTab) =>
  defaultContentCompare(a, b) && a.tab.edge === b.tab.edge
