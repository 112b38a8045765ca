import { oru } from '@/common/base-core/oru'

interface Position {
  latitude: number
  longitude: number
}

/** Where the phone is; "off" when it does not tell, "late" when it takes too long to find out. */
export type Whereabouts = Position | 'off' | 'late'

const patience = 5000

async function askPhone(): Promise<Whereabouts> {
  try {
    const { latitude, longitude } = await oru.getLocation()
    return latitude && longitude ? { latitude, longitude } : 'off'
  } catch {
    return 'off'
  }
}

export async function findPosition(): Promise<Whereabouts> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const late = new Promise<'late'>((resolve) => {
    timer = setTimeout(() => resolve('late'), patience)
  })
  const found = await Promise.race([askPhone(), late])
  clearTimeout(timer)
  return found
}
