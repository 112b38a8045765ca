import { colors } from '@/common/base-core/theme'

/** How the page of each level looks. */
interface LevelTone {
  ground: [from: string, to: string]
  /** Of a level's name. */
  name: string
  /** Of headings and texts on the ground. */
  ink: string
  soft: string
  card: [from: string, to: string]
  cardInk: string
  accent: string
}

const tones: LevelTone[] = [
  {
    ground: ['#ffd9cd', '#fdf5f0'],
    name: '#8a3737',
    ink: '#7b2c2c',
    soft: '#a86a62',
    card: ['#fffaf8', '#ffe9e1'],
    cardInk: '#7b2c2c',
    accent: '#c55454',
  },
  {
    ground: ['#c4def5', '#eff5f8'],
    name: '#004896',
    ink: '#0d366a',
    soft: '#5c7da1',
    card: ['#fafdff', '#dcecfa'],
    cardInk: '#0d366a',
    accent: '#297fca',
  },
  {
    ground: ['#39437c', '#1a2045'],
    name: '#d1dfffb7',
    ink: '#eef2ff',
    soft: '#a3aed8',
    card: ['#4a5597', '#313b74'],
    cardInk: '#f1f4ff',
    accent: '#c3cffd',
  },
  {
    ground: ['#453c33', '#171412'],
    name: '#ffe0a1b9',
    ink: '#ffeccb',
    soft: '#b5a489',
    card: ['#5a4d3f', '#342c25'],
    cardInk: '#ffeccb',
    accent: '#f1c87c',
  },
]

export const levelToneOf = (level: number): LevelTone => tones[level - 1] ?? tones[0]

const plain: LevelTone = { ...tones[0], ground: [colors.page, colors.page], ink: colors.text }

/** A page that does not know its level yet has no colour that it would have to change. */
export const pageToneOf = (level: number): LevelTone => (level > 0 ? levelToneOf(level) : plain)

export const isDark = (level: number) => level > 2
