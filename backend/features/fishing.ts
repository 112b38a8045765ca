import { fishingApi } from '../api/fishing'
import type { Feature } from '../feature'
import { afterOrderLottery } from '../model/offers/afterOrder'
import { drawAfterOrder } from '../pictures/afterOrder'

const fishing: Feature = {
  apis: (chain) => fishingApi(chain),
  painters: { afterOrder: drawAfterOrder },
  // The covering of a card whose campaign has none of its own.
  pictures: { 'ocmsuat/uat/common/lottery_mask.jpg': drawAfterOrder('mask', new URLSearchParams())! },
  seed: (chain) => chain.lotteries.add(afterOrderLottery),
}

export default fishing
