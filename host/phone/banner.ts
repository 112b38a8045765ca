import { cell } from './cell'

interface Banner {
  title: string
  text: string
  onPress?: () => void
}

const shownFor = 8000
let away: ReturnType<typeof setTimeout> | undefined

/** The notification that hangs from the top of the screen. */
export const banner = cell<Banner | null>(null)

export function hideBanner() {
  clearTimeout(away)
  banner.set(null)
}

export function notify(next: Banner) {
  hideBanner()
  banner.set(next)
  away = setTimeout(hideBanner, shownFor)
}
