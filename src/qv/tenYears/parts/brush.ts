const picture = `<svg xmlns="http://www.w3.org/2000/svg" width="100" height="58" viewBox="0 0 100 58">
  <path d="M4 42Q30 30 62 33T97 29Q92 37 96 41Q66 40 44 46T7 52Q10 47 4 42Z" fill="#ffc94d" fill-opacity=".75"/></svg>`

/** The stroke under a figure, where the configuration has none. */
export const brushImage = `data:image/svg+xml,${encodeURIComponent(picture)}`

/** A number of up to four signs with its unit; a longer one would stand out over the stroke. */
export const isBrushed = (text: string): boolean => /^\d[\d.]{0,3}\D$/.test(text)
