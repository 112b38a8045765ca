import type { FeatureEntries } from '../entry'

const bundle = 'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP'
const page = `${bundle}/@/qv/scanLotteryPro/home`

const scanLottery: FeatureEntries = {
  campaigns: [
    {
      title: '好运转转转',
      hint: '每天3次抽奖',
      picture: 'campaign/10803',
      tone: 'orange',
      link: `${page}?cid=slot`,
    },
    {
      title: '美味夹夹乐',
      hint: '50V金抓一次',
      picture: 'campaign/11104',
      tone: 'night',
      link: `${page}?cid=claw`,
    },
  ],
  codes: {
    title: '抽奖',
    entries: [
      { title: '小票上的抽奖码', link: `${bundle}/start?scene=BN7WHEEL` },
      { title: '没有抽中的抽奖', link: `${page}?cid=lotteryUnlucky` },
      { title: '奖品发完的抽奖', link: `${page}?cid=lotteryGone` },
      { title: '机会用完的抽奖', link: `${page}?cid=lotteryUsedUp` },
      { title: '还没开始的抽奖', link: `${page}?cid=lotterySoon` },
      { title: '已经结束的抽奖', link: `${page}?cid=lotteryOver` },
    ],
  },
}

export default scanLottery
