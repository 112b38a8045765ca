/*
 * Draws a button that opens the configured jump link, or nothing when the campaign does not
 * qualify. Everything comes from the config and the page's parameters; no state is kept.
 */
import { StyleSheet, Text } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import type { RouterParams } from '@/common/marketing/routerParams'
import type { ScanCouponActivity } from '@/qv/scanCouponPro/wire'

interface PeriodSubscribeButtonProps {
  config: ScanCouponActivity
  params: RouterParams
}

/** In a campaign that comes back, the way to hear of it. */
export function PeriodSubscribeButton({
  config: { baseData, pageData },
  params,
}: PeriodSubscribeButtonProps) {
  const { period, actType = '' } = baseData ?? {}
  // Each level of the page data may be absent. A text without a link still gives a button, but its
  // press does nothing.
  const { btnText, jumpLink } = pageData?.extObj?.periodSubBtn ?? {}
  // Needs a period, a text and one of three activity types; a missing type has become '' and fails
  // the list.
  if (!period || !btnText || !['WxPayCoupon', 'ZfbPayCoupon', 'CommonCoupon'].includes(actType)) return null
  // Of the page's parameters only these two go along with the link.
  const { storeCode, utm_source } = params
  return (
    <ThrottleButton
      style={styles.button}
      onClick={() => jumpLink && openJumpLink(jumpLink, undefined, { storeCode, utm_source })}
    >
      <Text numberOfLines={1} style={styles.text}>
        {btnText}
      </Text>
    </ThrottleButton>
  )
}

const styles = StyleSheet.create({
  button: {
    width: ypx(335),
    height: ypx(48),
    marginTop: ypx(15),
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: ypx(24),
    backgroundColor: 'rgba(0, 0, 0, 0.43)',
  },
  text: { color: colors.surface, fontSize: ypx(18) },
})
