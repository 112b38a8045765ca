/*
 * Draws the coloured button for a way to verify. One table holds sign, name and colour of the
 * ways, and both the picture and the button's spoken label read from it.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { alipaySign, mailSign, weChatSign } from './pictures'

/**
 * The keys make up VerifyWay, so a new entry here is at once a valid way for the buttons.
 */
const ways = {
  alipay: { sign: alipaySign, name: '支付宝认证', colour: '#1677e8' },
  weapp: { sign: weChatSign, name: '微信认证', colour: '#20a95a' },
  email: { sign: mailSign, name: '校园邮箱认证', colour: '#f0923c' },
}

/** What leads to a verification. */
export type VerifyWay = keyof typeof ways

export function WayPicture({ way }: { way: VerifyWay }) {
  const { sign, name, colour } = ways[way]
  return (
    <View style={[styles.way, { backgroundColor: colour }]}>
      <CachedImage source={sign} style={styles.sign} />
      <Text style={styles.name}>{name}</Text>
    </View>
  )
}

interface WayButtonProps {
  way: VerifyWay
  /** Tells buttons of the same way apart for who does not see where they stand. */
  purpose: string
  /**
   * Returns unknown so that handlers which give back a promise fit too.
   */
  onClick: () => unknown
}

/**
 * Purpose and name form the label: "教师认证：支付宝认证" and "学生认证：支付宝认证" look the same on screen but are
 * read out differently.
 */
export function WayButton({ way, purpose, onClick }: WayButtonProps) {
  return (
    <ThrottleButton
      accessibilityLabel={`${purpose}：${ways[way].name}`}
      style={styles.button}
      onClick={onClick}
    >
      <WayPicture way={way} />
    </ThrottleButton>
  )
}

/**
 * The picture has square corners; the button's hidden overflow rounds them.
 */
const styles = StyleSheet.create({
  button: { width: rpx(302), overflow: 'hidden', borderRadius: rpx(16) },
  way: { height: rpx(148), alignItems: 'center', justifyContent: 'center', gap: rpx(4) },
  sign: { width: rpx(72), height: rpx(72) },
  name: { color: colors.surface, fontSize: rpx(28), lineHeight: rpx(38), fontWeight: '500' },
})
