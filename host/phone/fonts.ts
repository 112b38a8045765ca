/** The first name in the runtime's list of fonts that machines other than a Mac look for. */
const systemFont = 'Segoe UI'

function withFullAddresses(source: string, sheet: CSSStyleSheet): string {
  const base = sheet.href ?? document.baseURI
  return source.replace(/url\("?([^")]+)"?\)/g, (_all, address) => `url("${new URL(address, base)}")`)
}

/**
 * Gives a container the phone's own Chinese font as the system's, as any phone would: the machine may have
 * none, and a bundle for customers brings none.
 */
export function lendFonts(page: Document) {
  const faces = [...document.styleSheets].flatMap((sheet) =>
    [...sheet.cssRules]
      .filter((rule) => rule instanceof CSSFontFaceRule)
      .map(({ style }) => {
        const source = withFullAddresses(style.getPropertyValue('src'), sheet)
        const range = style.getPropertyValue('unicode-range')
        return `@font-face{font-family:"${systemFont}";font-weight:100 900;src:${source};unicode-range:${range}}`
      }),
  )
  const element = page.createElement('style')
  element.textContent = faces.join('\n')
  page.head.append(element)
}
