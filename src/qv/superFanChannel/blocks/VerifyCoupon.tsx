import { PEOPLE_TYPE } from '@/qv/superFanChannel/constants'
import { CouponBlock } from '@/qv/superFanChannel/coupon/CouponBlock'
import type { BlockProps } from '@/qv/superFanChannel/wire'

/** A coupon for verified people: for students, unless the block says for whom. */
export const VerifyCoupon = ({ data }: BlockProps<'VerifyCoupon'>) => (
  <CouponBlock
    item={{ ...data, areaIndex: 0, configObj: { featurePerson: PEOPLE_TYPE.STUDENT, ...data.configObj } }}
  />
)
