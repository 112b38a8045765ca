/*
 * Draws the top of the personal page: an avatar, and beside it either a name with a phone number
 * or a button to sign in. The choice hangs on isLogin alone. What is missing for a signed-in
 * customer comes from the texts and pictures in headerConfig.
 */
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { headerConfig } from './config'

export interface MeHeaderProps {
  /** Whose usual texts stand in for a name that is missing. */
  type?: string
  isCommunity?: boolean
  /**
   * The default depends on isCommunity, so isCommunity has to stay ahead of it in the parameter
   * list, where defaults are worked out from left to right.
   */
  meIcon?: string
  isLogin?: boolean
  loginText?: string
  title?: string
  phone?: string
  onLogin?(): void
}

/** Who uses the channel, or the way to sign in. */
export function MeHeader({
  type = 'd',
  isCommunity = false,
  meIcon = isCommunity ? headerConfig.meCommunityIcon : headerConfig.meIcon,
  isLogin = false,
  loginText = '立即登录',
  title,
  phone,
  onLogin,
}: MeHeaderProps) {
  // Undefined for a type that defTitle lacks, hence the optional chaining below. The fallback uses
  // ||, so an empty title gives way to the usual one as well.
  const usual = headerConfig.defTitle[type]
  return (
    <View style={styles.row}>
      <Image source={{ uri: meIcon }} style={styles.avatar} />
      {isLogin ? (
        <View style={styles.texts}>
          <Text numberOfLines={1} style={styles.title}>
            {title || usual?.title}
          </Text>
          <Text style={styles.phone}>{phone || usual?.phone}</Text>
        </View>
      ) : (
        <Pressable role="button" style={styles.login} onPress={onLogin}>
          <Text style={styles.title}>{loginText}</Text>
          <Arrow direction="right" size={20} lineWidth={18} color="#333" accessibilityLabel="" />
        </Pressable>
      )}
    </View>
  )
}

/**
 * The radius of 30 is half of the avatar's 60, which makes it a circle as tall as the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: ypx(60), marginHorizontal: ypx(16) },
  avatar: { width: ypx(60), height: ypx(60), borderRadius: ypx(30) },
  texts: { flex: 1, marginLeft: ypx(14) },
  title: { fontSize: ypx(20), lineHeight: ypx(28), fontWeight: '700', color: '#333' },
  phone: { marginTop: ypx(4), fontSize: ypx(13), lineHeight: ypx(18), color: colors.textSoft },
  login: { flexDirection: 'row', alignItems: 'center', gap: ypx(4), marginLeft: ypx(14) },
})
