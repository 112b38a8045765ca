import type { IconName } from './icons'

/** A place of the app that can be opened from the home screen. */
export interface Entry {
  title: string
  link: string
}

/** One that stands out, with a sign of its own. */
export interface MainEntry extends Entry {
  icon: IconName
}

/** One with a picture: a dish or a banner of the backend's. */
export interface PicturedEntry extends Entry {
  hint: string
  picture: string
  /** The ground of a campaign's picture, red unless another is named. */
  tone?: 'orange' | 'green' | 'night'
}

/** What one feature puts on the phone. Each file in `entries/` offers one, and `entries.ts` collects them. */
export interface FeatureEntries {
  /** The large tiles. */
  waysToOrder?: PicturedEntry[]
  /** The small tiles below them. */
  shortcuts?: MainEntry[]
  /** The row of campaigns. */
  campaigns?: PicturedEntry[]
  /** The row of dishes and stores. */
  suggestions?: PicturedEntry[]
  /** Codes that the scanner can pick, as they would be printed on a door, a table or a poster, under a heading. */
  codes?: { title: string; entries: Entry[] }
  /** What only a developer opens. */
  tools?: Entry[]
}
