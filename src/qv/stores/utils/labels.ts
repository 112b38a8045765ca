import type { StoreLabel, StoreRecord } from '@/qv/stores/core/wire'

/** The server lists a label once for each kind of store that bears it. */
export const distinctLabels = (labels: StoreLabel[]) => [
  ...new Map(labels.map((label) => [label.labelCode, label])).values(),
]

export const withLabel = (stores: StoreRecord[], label?: StoreLabel) =>
  label ? stores.filter(({ labelCodes }) => labelCodes?.includes(label.labelCode)) : stores
