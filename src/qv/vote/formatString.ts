/** Common Chinese characters, and Chinese symbols and punctuation. */
const wide = /[\u4e00-\u9fa5\u3000-\u303f]/

/** Cuts a text to the width of `n` Chinese characters; anything else is half as wide. */
export function formatString<Text extends string | undefined>(
  text: Text,
  n: number,
  mode?: 'ellipsis',
): Text {
  if (!text) return text
  let width = 0
  for (let at = 0; at < text.length; at++) {
    width += wide.test(text[at]) ? 2 : 1
    if (width > 2 * n) return `${text.slice(0, at)}${mode === 'ellipsis' ? '...' : ''}` as Text
  }
  return text
}
