import type { Backend } from '../../backend/server'
import { type BenchRow, median } from './rows'

const runs = 5

/** Times a page as it is and with late replies, which shows whether its questions wait for each other. */
export async function withLateReplies(
  { trouble }: Backend,
  name: string,
  time: () => Promise<number>,
): Promise<BenchRow[]> {
  const times = { quick: [] as number[], heldBack: [] as number[] }
  for (let run = 0; run < runs; run++) {
    times.quick.push(await time())
    const release = trouble.ask('/hosts/*', { delay: 100 })
    times.heldBack.push(await time())
    release()
  }
  const usual = median(times.quick)
  return [
    { name, value: usual, unit: 'ms' },
    {
      name: 'the same with every reply 100 ms late',
      value: median(times.heldBack),
      unit: 'ms',
      limit: usual + 250,
    },
  ]
}
