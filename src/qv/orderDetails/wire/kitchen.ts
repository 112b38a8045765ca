export type AiRule = 'integrity' | 'cheeseColor' | 'cakeColor' | 'distribute'

export interface MakingStep {
  /** "0" ordered, "1" to "4" the making, "5" finished. */
  stepNo: string
  step: string
  /** "YYYY-MM-DD hh:mm:ss" */
  stepTime?: string
  photoUrl?: string
  aiComment?: string
  isQualified?: string
  ruleName?: Partial<Record<AiRule, string>>
  ruleEvaluation?: Partial<Record<AiRule, string>>
}

/** One pizza in the kitchen. */
export interface PizzaRecord {
  linkId: string
  sequnceID?: string
  sequnceBakID?: string
  /** When it should be ready; "0" when nobody knows. */
  itemTime?: string
  status: MakingStep[]
}

export interface ItemStatusData {
  itemData?: PizzaRecord[]
}

export interface SosQueue {
  /** Orders that are made before this one. */
  queueCount: number
  /** Above 0 when the kitchen can tell how long it takes: `timeDiff` minutes. */
  sosTime: number
  timeDiff: number | string
}
