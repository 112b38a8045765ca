/*
 * Shows the member's picture, name and phone beside either the proof already given or a button to
 * give it. All of it is read from the channel's userInfo and verifyInfo, and nothing is kept here,
 * so the bar changes when those do. The button tracks the tap and passes on to isNeedVerify, which
 * the coupon and link blocks use as well.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { PEOPLE_TYPE } from '@/qv/superFanChannel/constants'
import { useChannel } from '@/qv/superFanChannel/DataControl'
import { isNeedVerify } from '@/qv/superFanChannel/membership'
import { onTdEvent } from '@/qv/superFanChannel/tracking'
import type { BlockProps } from '@/qv/superFanChannel/wire'

/** Teachers have what students have. */
const results = { collegestudent: '校园身份已认证', retire: '退休会员已认证' }

/** Who is signed in, and the way to prove to be a student. */
export function Verify({ data }: BlockProps<'Verify'>) {
  const { cid, userInfo, verifyInfo } = useChannel()
  // Without a featurePerson the block asks for students, and the same value goes into the tracking
  // and the check.
  const { featurePerson = PEOPLE_TYPE.STUDENT, btnText = '去认证' } = data.configObj
  // Builds a small block for isNeedVerify instead of passing data, because data may lack the
  // featurePerson that was filled in above. Its promise is returned, so useOneAtATime gets to see
  // when the check ends.
  const verify = useOneAtATime(() => {
    onTdEvent('verifyClick', { cid, peopletype: featurePerson })
    return isNeedVerify({ configObj: { featurePerson } }, verifyInfo, userInfo, cid)
  })
  // Any type at all replaces the button with its text, even one other than the featurePerson this
  // block asks for. In the name above it, a userInfo of null means signed out, while undefined
  // shows no name yet.
  const type = verifyInfo?.type
  return (
    <View style={styles.bar}>
      <NetworkImage src={verifyInfo?.headImg} needDefaultImage={false} style={styles.avatar} />
      <View style={styles.words}>
        <Text numberOfLines={1} style={styles.name}>
          {verifyInfo?.nickName ?? (userInfo?.token ? '会员' : userInfo === null && '您还没有登录')}
        </Text>
        <Text numberOfLines={1} style={styles.phone}>
          {verifyInfo?.phone ?? '认证后领取专享优惠'}
        </Text>
      </View>
      {type ? (
        <Text role="status" style={styles.result}>
          {results[type]}
        </Text>
      ) : (
        <ThrottleButton style={styles.button} onClick={verify}>
          <Text style={styles.buttonText}>{btnText}</Text>
        </ThrottleButton>
      )}
    </View>
  )
}

/**
 * The words take the free width and so push the result or the button to the right edge.
 */
const styles = StyleSheet.create({
  bar: {
    width: rpx(750),
    height: rpx(164),
    paddingHorizontal: rpx(24),
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: colors.surface,
  },
  avatar: { width: rpx(100), height: rpx(100), borderRadius: rpx(50), backgroundColor: '#ddd' },
  words: { flex: 1, marginLeft: rpx(16) },
  name: { maxWidth: rpx(330), color: colors.text, fontSize: rpx(30), fontWeight: 'bold' },
  phone: { marginTop: rpx(6), color: colors.textFaint, fontSize: rpx(26) },
  result: { color: colors.brand, fontSize: rpx(24), fontWeight: 'bold' },
  button: {
    width: rpx(208),
    height: rpx(60),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(30),
    backgroundColor: colors.brand,
  },
  buttonText: { color: colors.surface, fontSize: rpx(24), fontWeight: 'bold' },
})
