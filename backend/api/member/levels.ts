import { formatTime } from '@/common/base-core/utilities/formatTime'
import type { AccumulationPage, HomeBenefits, PrimeInfo } from '@/qv/mineVip/wire'
import type { Chain } from '../../model/chain'
import { gatheredBy, levelRecord, levels, scoreOf } from '../../model/levels'
import { holdsCard } from '../../model/members'
import type { ApiFamily, Call } from '../family'
import { pageOf } from '../orderList/orders'
import { claimRewards, levelBenefits } from './rewards'

/** A member's level, what it brings and how it was reached. */
export function levelsApi(chain: Chain): ApiFamily[] {
  const answer = (data: (call: Call) => unknown) => (call: Call) => ({ errCode: 0, data: data(call) })
  const failure: ApiFamily['failure'] = ({ code, message, data }) => ({
    errCode: code,
    errMsg: message,
    errData: data,
  })
  const level = answer(({ session }) => levelRecord(chain, session.member))

  function queryAccumulation({ session, params }: Call): AccumulationPage {
    const all = gatheredBy(chain, session.member)
    const { entries } = pageOf(all, params.pageNum, params.pageSize)
    const list = entries.map((entry) => ({
      id: entry.id,
      name: entry.name,
      time: formatTime(entry.at),
      score: scoreOf(entry),
    }))
    return { list, total: all.length }
  }

  return [
    {
      bases: ['appcoupon/api'],
      failure,
      routes: {
        'POST /vip/queryUserLevelForApp': level,
        'POST /vip/getLevel': level,
        'POST /vip/getVipInfo': level,
        'POST /vip/queryAccumulation': answer(queryAccumulation),
        'POST /vip/queryBenefitForHomePage': answer(({ session: { member } }): HomeBenefits => {
          const { benefits, exposedBenefits } = levelBenefits(chain, member, member.level)
          return { level: member.level, benefits, exposedBenefits }
        }),
        // Guests may look at the levels too.
        'POST /vip/queryBenefitForDetailPage': answer((call) => {
          const asked = Number(call.params.viplevel)
          const member = call.params.token ? call.session.member : undefined
          const known = levels.find((each) => each.level === asked)?.level
          return levelBenefits(chain, member, known ?? member?.level ?? 1)
        }),
        'POST /vip/receiveReward': answer(({ session: { member }, params }) => ({
          claimResult: [claimRewards(chain, member, params.claimItems)],
        })),
      },
    },
    {
      bases: ['prime/api'],
      failure,
      routes: {
        'GET /prime/myPrimeTree': answer(
          ({ session: { member } }): PrimeInfo => ({
            isPrime: holdsCard(member, chain.now()),
            endTime: member.cardUntil,
          }),
        ),
      },
    },
  ]
}
