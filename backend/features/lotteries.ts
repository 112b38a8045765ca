import { lotteryApi } from '../api/lottery'
import type { Feature } from '../feature'

/** What all draws have in common. A campaign adds its own with `chain.lotteries.add` in its feature's seed. */
const lotteries: Feature = { apis: (chain) => [lotteryApi(chain)] }

export default lotteries
