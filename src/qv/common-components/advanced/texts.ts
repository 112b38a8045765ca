/** The value of a name in a query, as it is written there; empty when the name is missing. */
export function getUrlVariable(query: string, name: string): string | undefined {
  const pair = query
    .split('&')
    .map((text) => text.split('='))
    .find(([key]) => key === name)
  return pair ? pair[1] : ''
}

/** Cuts a text to about the width of `count` Chinese characters, going by how it begins. */
export function subStrCn(text: string, count: number): string {
  const start = text.slice(0, count)
  const length = 2 * start.length - (start.match(/[\u4e00-\u9fa5]/g)?.length ?? 0)
  return text.length > length ? `${text.slice(0, length)}...` : text
}
