const traditional = /^zh-(tw|hk|mo|hant)/

/** The language that a device's tag stands for here. */
export function getLngShortName(tag?: string): string {
  if (!tag) return 'zh'
  const lower = tag.toLowerCase().replaceAll('_', '-')
  if (lower.startsWith('zh')) return traditional.test(lower) ? 'zh-Hant' : 'zh'
  return lower.split('-')[0] || 'en'
}
