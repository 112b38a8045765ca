interface StripPart {
  type: 'text' | 'number'
  content: string
}

/** Cuts out what is still missing, so that the amount can stand out. */
export function dealSmallYellowTextColor(text: string): StripPart[] {
  const parts: StripPart[] = []
  let from = 0
  for (const match of text.matchAll(/还差(\d+(?:\.\d+)?)\b/g)) {
    if (match.index > from) parts.push({ type: 'text', content: text.slice(from, match.index) })
    parts.push({ type: 'text', content: '还差' }, { type: 'number', content: match[1] })
    from = match.index + match[0].length
  }
  if (from < text.length) parts.push({ type: 'text', content: text.slice(from) })
  return parts
}
