/*
 * Shows two figures side by side: the meal subsidy, or in the community the number of addresses,
 * and the number of coupons. Loading has two outlets: the coupon count is returned to this
 * component, while the other figure is refreshed through bindActions and read from the store.
 * Signed out, nothing is loaded and both are dashes.
 */
import { useCallback } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { OTHER_PAGES } from '@/qv/enterprise/other/pageNames'
import { bindActions } from '@/qv/enterprise/state/actions'
import { countCoupons } from '@/qv/enterpriseCardBag/api/EnterpriseCouponApi'
import { CARD_BAG_ENTRY } from '@/qv/enterpriseCardBag/pageNames'

interface Cell {
  /**
   * Undefined means not known and shows "--" without the suffix. Zero is a real figure and is
   * shown as such.
   */
  value?: string | number
  suffix: string
  label: string
  /**
   * Left out where there is nowhere to go; the cell is then disabled and has no button role.
   */
  open?(): unknown
}

/** What the customer has to spend. A figure that is not known is a dash. */
export function MeCard() {
  const token = useAppSelector((state) => state.initial_data.userInfo?.token)
  const { isCommunity, trialAddressList, mealSubsidyBalance, bindStatus } = useAppSelector(
    (state) => state.enterprise_data,
  )
  const load = useCallback(async () => {
    if (!token) return
    // Started before the coupons are asked for and awaited together with them, so the two requests
    // overlap.
    const asked = isCommunity ? bindActions.refreshTrialAddressList() : bindActions.getMealSubsidyBalance()
    // A failed coupon count becomes undefined, and so a dash, without failing the load. The other
    // request has no such catch, so its rejection rejects the whole load.
    const [count] = await Promise.all([countCoupons(token).catch(() => undefined), asked])
    return count
  }, [token, isCommunity])
  const { value: coupons } = useAnswer(load)

  // Counts only for a signed-in, bound customer, so a balance left in the store isn't shown to
  // others. It is held in hundredths of the 元 shown: 1250 becomes 12.5 below.
  const subsidy = token && bindStatus ? mealSubsidyBalance?.balance : undefined
  // The labels serve as keys, so they must differ within the card.
  const cells: Cell[] = [
    isCommunity
      ? {
          value: token ? trialAddressList.length : undefined,
          suffix: '个',
          label: '收货地址',
          open: () => nav.navigateTo(OTHER_PAGES.COMMUNITY_ADDRESS),
        }
      : { value: subsidy === undefined ? undefined : subsidy / 100, suffix: '元', label: '餐补余额' },
    { value: coupons, suffix: '张', label: '我的优惠券', open: () => nav.navigateTo(CARD_BAG_ENTRY) },
  ]
  return (
    <View style={styles.card}>
      {cells.map(({ value, suffix, label, open }) => (
        <Pressable
          key={label}
          role={open ? 'button' : undefined}
          aria-label={`${label}${value === undefined ? '' : ` ${value}${suffix}`}`}
          disabled={!open}
          style={styles.cell}
          onPress={open}
        >
          <Text style={styles.value}>
            {value ?? '--'}
            {value !== undefined && <Text style={styles.suffix}> {suffix}</Text>}
          </Text>
          <Text style={styles.label}>{label}</Text>
        </Pressable>
      ))}
    </View>
  )
}

/**
 * Both cells have flex 1 and share the width equally, whatever the length of their figures.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignSelf: 'center',
    width: ypx(343),
    height: ypx(72),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  cell: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  value: { fontSize: ypx(20), lineHeight: ypx(26), fontWeight: '600', color: '#111' },
  suffix: { fontSize: ypx(11), fontWeight: '400', color: colors.textSoft },
  label: { marginTop: ypx(3), fontSize: ypx(12), color: colors.textFaint },
})
