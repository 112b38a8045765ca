import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { NewMemberGiftPop } from '@/common/gift-popups/GiftPop'
import { BtnBack } from '@/common/marketing/BtnBack'
import { CachedImage, drawnPicture } from '@/platform/components/CachedImage'
import { getUserDropTemporary } from '@/qv/common-components/advanced/getUserDropTemporary'

const ground = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 750 1624" preserveAspectRatio="none"><defs><radialGradient id="g" cx=".5" cy=".37" r=".7"><stop stop-color="#ff9a5c"/><stop offset=".5" stop-color="#e8402a"/><stop offset="1" stop-color="#a3121c"/></radialGradient></defs><path d="M0 0H750V1624H0Z" fill="url(#g)"/><g fill="#fff" fill-opacity=".06"><path d="M375 600L0 0H180ZM375 600L560 0H750ZM375 600L0 1624H240ZM375 600L520 1624H750ZM375 600L750 420V640ZM375 600L0 420V640Z"/></g></svg>',
)
const light = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 160 160"><defs><filter id="b" x="-50%" y="-50%" width="200%" height="200%"><feGaussianBlur stdDeviation="9"/></filter></defs><circle cx="80" cy="80" r="44" fill="#ffd98a" filter="url(#b)"/></svg>',
)

const back = () => nav.navigateBack()

function received() {
  oru.showToast('领取成功，已放入卡包')
  void back()
}

/** The gift for a guest who has become a member at the table. */
export default function NewMemberGiftPage() {
  const { value: user } = useAnswer(useCallback(getUserDropTemporary, []))
  useLightStatusBar(true)
  const stype = useAppSelector(({ orders }) => orders.order?.store?.storeTypeCode)
  return (
    <BasePage showCustomHeader disableScroll>
      <View style={styles.page}>
        <CachedImage source={ground} style={styles.ground} />
        <CachedImage source={light} style={[styles.light, styles.left]} />
        <CachedImage source={light} style={[styles.light, styles.right]} />
        <NewMemberGiftPop
          page
          token={user?.token}
          userCode={user?.su?.userCode}
          stype={stype}
          occasion="tableordering"
          notDisplayFunc={back}
          closeFunc={back}
          afterGetNewFunc={received}
        />
      </View>
      <BtnBack />
    </BasePage>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: '#a3121c' },
  ground: { position: 'absolute', top: 0, width: '100%', height: '100%', minHeight: rpx(1624) },
  light: { position: 'absolute', width: rpx(160), height: rpx(160), pointerEvents: 'none' },
  left: { top: rpx(300), left: rpx(-50) },
  right: { top: rpx(980), right: rpx(-50) },
})
