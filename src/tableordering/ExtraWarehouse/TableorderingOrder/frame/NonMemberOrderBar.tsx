/*
 * Shows a strip that asks a guest to sign in, with a button to dismiss it. Two things hide it: the
 * local closed flag, and a token in the store. Signing in therefore needs no callback here: once
 * the token is stored, the selector turns false and the strip goes, while signInHere fetches the
 * cart and the offers again.
 */
import { kitPictures } from '@tableKit/kit/pictures'
import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { CachedImage } from '@/platform/components/CachedImage'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { signInHere } from './signInHere'

/** Invites a guest to sign in. Once closed it stays away until the page is opened anew. */
export function NonMemberOrderBar() {
  const [isClosed, setClosed] = useState(false)
  // An empty token counts as a guest just like a missing one. The selector runs before the early
  // return, since hooks must be called on every render.
  const isGuest = useAppSelector(({ table_global }) => !table_global.userInfo.token)
  if (isClosed || !isGuest) return null
  return (
    <View style={styles.strip}>
      <View style={styles.pill}>
        <Pressable accessibilityRole="button" style={styles.invitation} onPress={signInHere}>
          <Text style={styles.text}>登录会员，</Text>
          <Text style={styles.text}>本单可用优惠并赚</Text>
          <CachedImage source={kitPictures.VJ} style={styles.coin} />
          <Text style={styles.text}>V金</Text>
          <Text style={[styles.text, styles.signIn]}>立即登录</Text>
          <QVIcon type="arrow-right" size={24} color={colors.surface} />
        </Pressable>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="关闭登录提示"
          style={styles.close}
          onPress={() => setClosed(true)}
        >
          <QVIcon type="close" size={24} color={colors.surface} />
        </Pressable>
      </View>
    </View>
  )
}

/**
 * The close button lies over the left 40 units of the pill, and the invitation's left padding of
 * 40 keeps its text clear of it. The strip's height of 40 is the pill's 34 plus 6 of padding
 * below; change them together.
 */
const styles = StyleSheet.create({
  strip: { height: ypx(40), paddingBottom: ypx(6), alignItems: 'center', backgroundColor: '#F8F9FA' },
  pill: {
    width: ypx(351),
    height: ypx(34),
    borderRadius: ypx(17),
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  invitation: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: ypx(40),
    paddingRight: ypx(12),
  },
  text: { fontSize: ypx(12), color: colors.surface },
  coin: { width: ypx(12), height: ypx(12), marginHorizontal: ypx(2) },
  signIn: { flex: 1, textAlign: 'right', fontWeight: '500' },
  close: {
    position: 'absolute',
    zIndex: 1,
    left: 0,
    top: 0,
    bottom: 0,
    width: ypx(40),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
