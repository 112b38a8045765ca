/** A class's name in the narrow column: broken at an early space, or else after five characters. */
export function categoryTitle(name = ''): string {
  const text = [...name].slice(0, 10).join('')
  const plain = text.replace('\u00a0', ' ').replace('\n', '')
  const space = plain.slice(0, 6).indexOf(' ')
  if (space >= 0) return plain.replace(' ', '\n')
  return plain.length > 5 ? inLinesOfFive(plain) : text
}

export const inLinesOfFive = (name = '') => (name.match(/.{1,5}/gsu) ?? []).slice(0, 2).join('\n')

/** The server writes a missing address in several ways. */
export const pictureAddress = (address?: string | null) =>
  /^(null|undefined|)$/i.test(address?.trim() ?? '') ? undefined : (address ?? undefined)
