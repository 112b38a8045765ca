import { eventCenter } from '@/platform/events'

const shelf = eventCenter as unknown as Record<string, { data: any } | undefined>

/** The first value offered under a name is everybody's; with `noStore` the offered one is not kept. */
export function globalWrapper(name: string, noStore = false) {
  const key = `$$_nb_u_${name}`
  return <Value>(data: Value): Value => {
    const kept = shelf[key]
    if (kept) return kept.data
    if (!noStore) shelf[key] = { data }
    return data
  }
}
