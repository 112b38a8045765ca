import { env } from './env'

interface PageLayout {
  /** The height that a page may use. */
  height: number
  /** What the status bar takes of it. */
  top: number
  isCustomerHeader?: boolean
  titleBarHeight: number
  platform: 'ios' | 'android'
}

export function getPageLayout(): PageLayout {
  const { screenHeight = 0, windowHeight = 0, statusBarHeight = 0, titleBarHeight = 44 } = env.device
  return env.isIOS
    ? { height: windowHeight, top: statusBarHeight, titleBarHeight, platform: 'ios' }
    : { height: screenHeight - statusBarHeight, top: 0, titleBarHeight, platform: 'android' }
}
