import { StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { openJumpLink } from '@/common/marketing/jumpLinks'
import { MktButton } from '@/common/marketing/MktButton'
import type { ScanLotteryActivity } from './wire'

type Words = NonNullable<NonNullable<ScanLotteryActivity['pageData']>['letter']>

/** What the brand wishes its guests for the season. */
export const Letter = ({ lines, btnText, link }: Words) => (
  <View style={styles.block}>
    <View style={styles.panel}>
      {lines.map(({ text, isBold, atRight }) => (
        <Text key={text} style={[styles.line, isBold && styles.bold, atRight && styles.atRight]}>
          {text}
        </Text>
      ))}
    </View>
    {!!btnText && (
      <MktButton
        btnText={btnText}
        width={540}
        height={140}
        fontSize={44}
        color1="#ffcf5c"
        color2="#f2622d"
        mask
        btnStyle={styles.button}
        onPress={() => openJumpLink(link)}
      />
    )}
  </View>
)

const styles = StyleSheet.create({
  block: { marginTop: rpx(110), alignItems: 'center' },
  panel: {
    width: rpx(420),
    height: rpx(724),
    paddingTop: rpx(160),
    borderRadius: rpx(24),
    // The letter's paper is wider than its lines.
    boxShadow: `0 0 0 ${rpx(60)}px #fff6e2`,
    backgroundColor: '#fff6e2',
  },
  line: { marginBottom: rpx(46), fontSize: rpx(30), lineHeight: rpx(42), color: '#7a2a1a' },
  bold: { fontSize: rpx(36), fontWeight: '500' },
  atRight: { marginTop: rpx(24), textAlign: 'right' },
  button: { marginTop: rpx(106) },
})
