import { getStorage } from '@/platform/storage'

/** What the table pages share for as long as the bundle runs. */
export const GlobalData: { showVConsole?: unknown } = {}

function parsed(data: unknown): unknown {
  try {
    return typeof data === 'string' ? JSON.parse(data) : data
  } catch {
    return data
  }
}

/** Restores the testers' choice to see the console on the screen. */
export function initializePlatform() {
  getStorage({
    key: 'EGG',
    complete: (outcome) => {
      GlobalData.showVConsole = parsed((outcome as { data?: unknown } | undefined)?.data)
    },
  })
}
