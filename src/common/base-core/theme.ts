/** Colours, text sizes and radii that recur; a number that appears once stays where it is used. */
export const colors = {
  brand: '#d62f35',
  /** The red of the kit's selection marks, tags and tips, and of every theme that names no colour. */
  kitRed: '#D22333',
  brandPale: '#fdeeee',
  text: '#222222',
  textSoft: '#666666',
  textFaint: '#999999',
  line: '#eeeeee',
  page: '#f4f4f4',
  surface: '#ffffff',
  /** Of a button that does not answer yet; its white words stay readable. */
  disabled: '#888888',
  mask: 'rgba(0, 0, 0, 0.6)',
} as const

/** Stacking orders of what lies above a page. */
export const layers = {
  header: 14,
  popMessage: 450,
  loading: 1999,
  dialog: 2999,
  toast: 3999,
} as const
