/*
 * Shows one line of text between a drawn icon and, where there is a link, an arrow. The link
 * decides everything else too: without it the box has no role, takes no taps and shows no arrow.
 */
import { Pressable, StyleSheet, Text } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { Svg } from '@/platform/components/Svg'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import type { BannerContent } from '@/qv/enterpriseCardBag/wire'

/** One line of the editors' above the coupons. */
export function NoticeBanner({ text, link }: BannerContent) {
  // The check for a link is repeated here because `disabled` doesn't narrow the optional `link` to
  // a string for the call.
  const open = useOneAtATime(async () => link && nav.navigateWithAction({ url: link }))
  return (
    <Pressable role={link ? 'link' : undefined} disabled={!link} style={styles.box} onPress={open}>
      <Svg
        width={ypx(16)}
        height={ypx(16)}
        viewBox="0 0 24 24"
        fill="none"
        stroke="#8a4b14"
        strokeWidth={1.8}
      >
        <path d="M4 10v4h3l6 4V6l-6 4zM17 9a4 4 0 0 1 0 6" strokeLinecap="round" strokeLinejoin="round" />
      </Svg>
      <Text numberOfLines={1} style={styles.text}>
        {text}
      </Text>
      {link && <QVIcon type="arrow-right" size={24} color="#8a4b14" />}
    </Pressable>
  )
}

/**
 * The text takes all the width that icon and arrow leave, which keeps the arrow at the right edge;
 * longer text is cut after one line.
 */
const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: ypx(6),
    width: ypx(351),
    height: ypx(34),
    marginBottom: ypx(10),
    paddingHorizontal: ypx(10),
    borderRadius: ypx(8),
    backgroundColor: '#fdf0df',
  },
  text: { flex: 1, fontSize: ypx(12), color: '#8a4b14' },
})
