import { deepClone } from '@/common/base-core/utilities/deepClone'
import type { BlockValue, MarketingGroup, PortalItem, SceneData } from './wire'

const groupPiece = /^marketingBlockNewA(LeftUp|LeftDown|Banner)(_\d+)?$/
const last = 9999

/** All items of a record, whichever of its keys they lie under. */
export function processData(data: unknown): PortalItem[] {
  if (Array.isArray(data)) return data
  return data && typeof data === 'object' ? Object.values(data).flat() : []
}

export const isGroup = (block: BlockValue): block is MarketingGroup => 'marketingBlockNewABanner' in block

function rankOf(block: BlockValue): number {
  const first = isGroup(block)
    ? [
        block.marketingBlockNewALeftUp,
        block.marketingBlockNewALeftDown,
        block.marketingBlockNewABanner,
      ].flatMap(([item]) => item ?? [])[0]
    : [block].flat()[0]
  return Number(first?.sortRank) || last
}

/** The scene's blocks in the order of the page; the pieces of a group become one block. */
export function processAd2Data(data: SceneData): BlockValue[] {
  const single: BlockValue[] = []
  const groups = new Map<string, MarketingGroup>()
  for (const [key, value] of Object.entries(deepClone(data))) {
    const [, piece, suffix = ''] = groupPiece.exec(key) ?? []
    if (!value || typeof value !== 'object') continue
    if (!piece) {
      single.push(value)
      continue
    }
    const group = groups.get(suffix) ?? {
      positionType: 'marketingBlockNewA',
      marketingBlockNewALeftUp: [],
      marketingBlockNewALeftDown: [],
      marketingBlockNewABanner: [],
    }
    group[`marketingBlockNewA${piece as 'LeftUp' | 'LeftDown' | 'Banner'}`].push(...[value].flat())
    groups.set(suffix, group)
  }
  return [...single, ...groups.values()].sort((one, other) => rankOf(one) - rankOf(other))
}

/** What has nothing to show is left out; the rest of its block still shows. */
export const withPictures = (items: PortalItem[]) => items.filter((item) => item?.path)

/** Everything of a block that can be shown, in whichever of its pieces it stands. */
export const picturesOf = (block: BlockValue): PortalItem[] =>
  withPictures(isGroup(block) ? processData(block) : [block].flat())
