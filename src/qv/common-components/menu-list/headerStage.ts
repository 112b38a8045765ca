import type { ViewStyle } from 'react-native'
import { type HeaderStage, TOP_CONTENT_HEADER_STAGE } from './constants'

const { LEADING, FILTER } = TOP_CONTENT_HEADER_STAGE

/** With it the title follows the list's position instead of the finger's direction. Screen units. */
export interface TopContentHeaderStrategy {
  enabled?: boolean
  /** What the header belongs to, such as a store; with another key it begins at its first stage. */
  contextKey?: string
  /** The offset at which what leads the menu has gone; without it, when all top content has. */
  leadingEndOffset?: number
  /** The title's height at first, and what is left of it then. */
  expandedInset?: number
  collapsedInset?: number
  leadingInset?: number
  /** A ground behind a title that can be seen through. */
  titleBackupEnabled?: boolean
  titleBackupColor?: string
}

interface Position {
  scrollY: number
  leadingEndOffset?: number
  /** Where all top content has scrolled away. */
  holdOffset: number
  previousStage: HeaderStage
  /** A jump to a product is under way. */
  isProgrammatic: boolean
}

export function resolveTopContentHeaderState(position: Position): { stage: HeaderStage } {
  const { scrollY, leadingEndOffset, holdOffset, previousStage, isProgrammatic } = position
  if (scrollY <= 0) return { stage: LEADING }
  if (scrollY >= Math.min(leadingEndOffset || holdOffset, holdOffset)) return { stage: FILTER }
  // On its way from the top a jump passes offsets that it does not stay at.
  return { stage: isProgrammatic ? previousStage : LEADING }
}

export function resolveTopContentTitleBackupStyle(
  strategy: TopContentHeaderStrategy | undefined,
  defaultInset: number,
): ViewStyle | undefined {
  if (!strategy?.enabled || !strategy.titleBackupEnabled) return undefined
  const height = strategy.expandedInset ?? strategy.leadingInset ?? defaultInset
  return { height, backgroundColor: strategy.titleBackupColor }
}
