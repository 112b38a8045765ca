/*
 * Has CanvasPoster draw a picture from the title, the member and the bill, and keeps what its
 * callback returns. Until then the button is disabled and says that the poster is being made.
 * Afterwards a press opens the sharing with that picture and the bill's posterLength.
 */
import { useMemo, useState } from 'react'
import { Pressable, StyleSheet, Text } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CanvasPoster, type PosterResult } from '@/common/marketing/share/CanvasPoster'
import { billPosterOf } from '@/qv/annualBill/billPoster'
import type { BillTitle } from '@/qv/annualBill/billTitle'
import { openBillShare } from '@/qv/annualBill/openBillShare'
import { useBill } from '@/qv/annualBill/state'

/** Draws the member's poster, and shows it with the ways to share it. */
export function PosterButton({ title }: { title: BillTitle }) {
  const { billData: bill, userData: user } = useBill()
  // Undefined until the first callback. A changed config does not clear it, so the former poster
  // can be shared until the next callback.
  const [poster, setPoster] = useState<string>()
  // setPoster renders this component again; without the memo each such render would hand
  // CanvasPoster a new config. The title is compared by identity, so the parent should pass the
  // same object between renders.
  const config = useMemo(
    () => ({
      ...billPosterOf({ title, user, bill }),
      // Where a picture is missing, the title's own is a poster as well.
      callback: ({ data, isWhole }: PosterResult) => setPoster(isWhole && data ? data : title.shortUrl),
    }),
    [title, user, bill],
  )
  return (
    <>
      <CanvasPoster canvasConfig={config} />
      <Pressable
        role="button"
        disabled={!poster}
        onPress={() => poster && openBillShare(poster, bill.posterLength)}
        style={styles.button}
      >
        <Text style={styles.text}>{poster ? '分享我的海报' : '海报生成中…'}</Text>
      </Pressable>
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    bottom: screen.iphoneXBottomHolderHeight + ypx(24),
    alignSelf: 'center',
    paddingHorizontal: ypx(36),
    paddingVertical: ypx(13),
    borderRadius: ypx(25),
    backgroundColor: colors.surface,
    boxShadow: '0 4px 12px rgba(60, 10, 5, 0.35)',
  },
  text: { fontSize: ypx(17), fontWeight: '600', color: colors.brand },
})
