/** The phone's server has Chinese letters, under the name of a phone's font: a developer's machine may have none. */
const font = `<link rel="stylesheet" href="/fonts/phone.css">
<style>body, button, input, textarea { font-family: Roboto, system-ui, sans-serif !important }</style>`

export const withPhoneFont = (page: string) => page.replace(/<meta charset[^>]*>/, (tag) => tag + font)
