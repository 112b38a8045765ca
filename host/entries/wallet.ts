import type { FeatureEntries } from '../entry'

const wallet: FeatureEntries = {
  codes: {
    title: '优惠券码',
    entries: [
      { title: '兑换码：比萨立减15元券', link: 'TVPIZZA15' },
      { title: '兑换码：已过期', link: 'TVSPRING24' },
      { title: '兑换码：别人用过', link: 'TVOPENING' },
      { title: '纸质券：满149减30元', link: '8806 1234 5678' },
      { title: '纸质券：已绑定其他账户', link: '8806 0000 2222' },
    ],
  },
}

export default wallet
