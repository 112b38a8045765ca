/** The colours of each level's card on the member home; 0 is for guests. */
interface Tone {
  /** The card's ground, from its upper left corner to the lower right one. */
  ground: [from: string, to: string]
  ink: string
  /** The arc and the dots that have been reached, and those that have not. */
  bright: string
  dim: string
  /** The light behind the card, which ends in the page's grey. */
  glow: string
}

const tones: Tone[] = [
  { ground: ['#fff6e6', '#fbdcae'], ink: '#7a4a12', bright: '#e7a23c', dim: '#f0d3a5', glow: '#fbeeda' },
  { ground: ['#fff3ec', '#fbcdb8'], ink: '#7b2c2c', bright: '#e0604c', dim: '#f0bfae', glow: '#fdf5f0' },
  { ground: ['#f4f9fd', '#bfd5e6'], ink: '#0d366a', bright: '#3f83c4', dim: '#b3cbdd', glow: '#eff5f8' },
  { ground: ['#4a5597', '#1a2045'], ink: '#eef2ff', bright: '#8c9df0', dim: '#5f6aa6', glow: '#dfe4f6' },
  { ground: ['#4b4239', '#1d1a18'], ink: '#f7deb0', bright: '#f1c87c', dim: '#6b5f51', glow: '#e9e2d8' },
]

export const toneOf = (level: number): Tone => tones[level] ?? tones[0]
