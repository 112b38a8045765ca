/** A line whose middle part is drawn large. */
export interface HighlightLine {
  prefix: string
  highlight: string
  suffix: string
  specialStyle?: 'storeName'
}

export type StoryLine = string | HighlightLine

export const highlighted = (highlight: string, { prefix = '', suffix = '' } = {}): HighlightLine => ({
  prefix,
  highlight,
  suffix,
})
