/** So many points of a list may lie out of sight without the bubble saying so. */
export const BUBBLE_VISIBLE_THRESHOLD = 65

/** The popup's height without the room that its list does not need; 0 until all is measured. */
export function computeAdaptivePopupHeight({
  maxPopupHeight = 0,
  maxContainerHeight = 0,
  contentHeight = 0,
}) {
  if (!maxPopupHeight || !maxContainerHeight || !contentHeight) return 0
  const frame = Math.max(0, maxPopupHeight - maxContainerHeight)
  return Math.min(maxPopupHeight, Math.ceil(frame + Math.min(contentHeight, maxContainerHeight)))
}

export function computeBubbleVisible({
  contentHeight = 0,
  containerHeight = 0,
  scrollTop = 0,
  threshold = BUBBLE_VISIBLE_THRESHOLD,
}) {
  return containerHeight > 0 && contentHeight - containerHeight - Math.max(0, scrollTop) > threshold
}

/** One step down: what is seen, less a little that stays in sight. */
export function computeNextScrollTop({
  contentHeight = 0,
  containerHeight = 0,
  scrollTop = 0,
  overlap = 0.15,
}) {
  return Math.min(Math.max(0, contentHeight - containerHeight), scrollTop + containerHeight * (1 - overlap))
}
