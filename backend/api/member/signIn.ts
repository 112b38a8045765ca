import { yuan } from '@/common/base-core/number'
import type { LatLng } from '@/platform/geo'
import type { HistoryReply } from '@/qv/signInCenter/signService'
import type {
  NearStore,
  RewardRecord,
  SignCentre,
  Signed,
  SignedAtStore,
  StoreSignIn,
} from '@/qv/signInCenter/wire'
import type { Chain } from '../../model/chain'
import type { Member } from '../../model/members'
import { type Coupon, couponOf } from '../../model/offers/couponCatalogue'
import { headlineOf } from '../../model/offers/headline'
import {
  dayRewards,
  isSignedAtStoreToday,
  isSignedToday,
  nearStore,
  type SignReward,
  signIn,
  signInAtStore,
  signLottery,
  storeReward,
  todaysNumber,
} from '../../model/signIns'
import { isOpenAt } from '../../model/storeRules'
import { memberSign } from '../../pictures/member'
import type { ApiFamily, Call } from '../family'

const condition = ({ from }: Coupon) => (from ? `满${yuan(from)}元可用` : '任意消费可用')

function rewardRecord(reward: SignReward, now: number): RewardRecord {
  if ('lotteryId' in reward)
    return {
      rewardType: 'Draw',
      rewardActivityId: reward.lotteryId,
      rewardJumpJsonFileLink: 'qvapp/signCentre/drawn.json',
    }
  if ('gold' in reward)
    return {
      rewardType: 'VGold',
      vGoldRewardObj: {
        vGoldName: `${reward.gold}V金`,
        rewardImg: memberSign('vGold'),
        discountPrice: `+${reward.gold}`,
        limitationDesc: '已放入我的V金',
      },
    }
  const coupon = couponOf(reward.activityId, now)
  return {
    rewardType: 'Coupon',
    rewardActivityId: reward.activityId,
    couponPrizeObj: {
      couponName: coupon.name,
      pictureUrl: memberSign('coupon'),
      discountPrice: headlineOf(coupon),
      limitationDesc: condition(coupon),
    },
  }
}

/** The stores' campaign still writes its rewards in the older way. */
function storeRewards(now: number): RewardRecord[] {
  const coupon = couponOf(storeReward.activityId, now)
  return [
    {
      Type: 'Coupon',
      RewardCode: storeReward.activityId,
      RewardName: coupon.name,
      RewardReceiveLink: '/pictures/coupon/amount.svg',
      InterestPointOne: headlineOf(coupon),
      InterestPointTwo: condition(coupon),
    },
  ]
}

const positionOf = ({ params }: Call): LatLng => ({
  latitude: Number(params.latitude),
  longitude: Number(params.longitude),
})

/** The daily sign-in, the one at a store, and what was drawn for it. */
export function signInApi(chain: Chain): ApiFamily {
  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ errCode: 0, data: data(call) })

  function centre(member: Member): SignCentre {
    const today = todaysNumber(chain, member)
    const isSigned = isSignedToday(chain, member)
    const now = chain.now()
    const lottery = chain.lotteries.find(signLottery)
    return {
      days: dayRewards.map((reward, index) => ({
        number: index + 1,
        isSigned: index + 1 < today || (index + 1 === today && isSigned),
        isToday: index + 1 === today,
        rewards: [rewardRecord(reward, now)],
      })),
      isSignedToday: isSigned,
      drawsLeft: lottery ? chain.lotteries.chancesOf(member, lottery) : 0,
      drawReward: rewardRecord({ lotteryId: signLottery }, now),
      drawn: chain.lotteries.wonBy(member, signLottery).length,
      isReminded: Boolean(member.wantsSignReminder),
    }
  }

  function atStore(call: Call): StoreSignIn {
    const near = call.params.latitude === undefined ? undefined : nearStore(chain, positionOf(call))
    const isOpen = near && isOpenAt(near.store, chain.now())
    const store: NearStore | undefined = near && {
      code: near.store.code,
      name: near.store.name.replace(/(餐厅|店)$/, ''),
      distance: near.distance,
      isInRange: near.isInRange,
      ...(!isOpen && { opensAt: near.store.opens }),
    }
    return {
      store,
      isSignedToday: isSignedAtStoreToday(chain, call.session.member),
      rewards: storeRewards(chain.now()),
    }
  }

  return {
    bases: ['appcommon/api'],
    failure: ({ code, message, data }) => ({ errCode: code, errMsg: message, errData: data }),
    routes: {
      'POST /sign/centre': answer(({ session }) => centre(session.member)),
      'POST /sign/today': answer(({ session: { member } }): Signed => {
        const reward = signIn(chain, member)
        return { centre: centre(member), rewards: reward ? [rewardRecord(reward, chain.now())] : [] }
      }),
      'POST /sign/remind': answer(({ session: { member }, params }) => {
        member.wantsSignReminder = params.isOn === true
        return centre(member)
      }),
      'POST /sign/nearStore': answer(atStore),
      'POST /sign/atStore': answer((call): SignedAtStore => {
        const isNew = signInAtStore(chain, call.session.member, positionOf(call), call.params.storeCode)
        const record = atStore(call)
        return { ...record, brought: isNew ? record.rewards : [] }
      }),
      'POST /sign/historyDraw': answer(
        ({ session: { member }, params }): HistoryReply => ({
          body: { dataList: chain.lotteries.wonBy(member, params.activityId) },
        }),
      ),
    },
  }
}
