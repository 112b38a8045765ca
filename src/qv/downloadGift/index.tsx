import { useRef } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons/ThrottleButton'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { env } from '@/common/base-core/env'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { BeginEndBlock } from '@/common/marketing/BeginEndBlock'
import { BtnBack } from '@/common/marketing/BtnBack'
import { campaignFolder } from '@/common/marketing/campaignFolder'
import { openToUse } from '@/common/marketing/jumpLinks'
import { ModalBox } from '@/common/marketing/ModalBox'
import { NetworkError } from '@/common/marketing/NetworkError'
import { ScrollHeader } from '@/common/marketing/ScrollHeader'
import { useCampaign } from '@/common/marketing/useCampaign'
import { useHeaderFade } from '@/common/marketing/useHeaderFade'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { ClaimFooter } from './ClaimFooter'
import { NotStarted } from './NotStarted'
import { type RulesHandle, RulesLayer } from './RulesLayer'
import { useDownloadGift } from './useDownloadGift'
import type { DownloadGiftActivity } from './wire'

declare module '@/common/base-core/env' {
  interface Configs {
    downloadGiftJsonUrl: string
  }
}

env.addConfig({ downloadGiftJsonUrl: campaignFolder('qvapp/campaigns/downloadGift') })

/** A gift for whoever has the app, at a restaurant near them. */
export default function DownloadGiftPage() {
  const { params, pageInfo, getActivityInfo } = useCampaign<DownloadGiftActivity>('downloadGiftJsonUrl')

  function content() {
    if (!pageInfo) return
    if (pageInfo.isNetWorkError)
      return <NetworkError errorDes={pageInfo.errorDes} refreshFun={getActivityInfo} />
    const { activityInfo, activityStatus } = pageInfo
    if (activityStatus === 'notBegin') return <NotStarted />
    if (activityStatus === 'end') return <BeginEndBlock status="end" />
    return <Gift pageData={activityInfo.pageData} cid={params.cid} />
  }
  return (
    <BasePage showCustomHeader disableScroll>
      <View style={styles.page}>{content()}</View>
      {pageInfo?.activityStatus !== 'activity' && <BtnBack />}
    </BasePage>
  )
}

function Gift({ pageData = {}, cid }: { pageData: DownloadGiftActivity['pageData']; cid?: string }) {
  const { title, picture, ruleContent = [], sendButtonImg, useLink } = pageData
  const { store, findAgain, received, setReceived, getDownLoadGift } = useDownloadGift(cid)
  const { opacityNum, onScroll } = useHeaderFade()
  const rules = useRef<RulesHandle>(null)
  const closeReceived = () => setReceived(undefined)
  return (
    <>
      <ScrollView
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={16}
        contentContainerStyle={styles.content}
        onScroll={onScroll}
      >
        <NetworkImage
          src={picture}
          mode="widthFix"
          needDefaultImage={false}
          proportion={750 / 1200}
          style={styles.picture}
        />
        <View style={styles.store}>
          <AddressIcon type="pin" size={44} color={colors.brand} />
          <View style={styles.words}>
            <Text numberOfLines={1} style={styles.name}>
              {store?.storeName ?? '正在查找附近餐厅…'}
            </Text>
            {!!store?.address && (
              <Text numberOfLines={1} style={styles.address}>
                {store.address}
              </Text>
            )}
          </View>
          <ThrottleButton onClick={findAgain}>
            <Text style={styles.again}>重新定位</Text>
          </ThrottleButton>
        </View>
      </ScrollView>
      <ScrollHeader opacityNum={opacityNum} title={title} />
      <ThrottleButton style={styles.rules} onClick={() => rules.current?.open()}>
        <Text style={styles.rulesText}>活动规则</Text>
      </ThrottleButton>
      {store && (
        <ClaimFooter
          key={store.storeCode}
          {...{ cid, sendButtonImg }}
          storeCode={store.storeCode}
          storeName={store.storeName}
          onClaim={getDownLoadGift}
        />
      )}
      <RulesLayer ref={rules} ruleContent={ruleContent} />
      {received && (
        <ModalBox
          title={received.title}
          text={`${received.names.join('、')}已放入卡包`}
          btnText="去使用"
          onPress={() => {
            closeReceived()
            void openToUse(useLink, undefined, { fromCid: cid })
          }}
          onClose={closeReceived}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.page },
  content: { paddingBottom: rpx(200) },
  picture: { width: '100%' },
  store: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: rpx(24),
    marginHorizontal: rpx(32),
    padding: rpx(28),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  words: { flex: 1, marginHorizontal: rpx(16) },
  name: { fontSize: rpx(30), fontWeight: '500', color: colors.text },
  address: { marginTop: rpx(6), fontSize: rpx(24), color: colors.textFaint },
  again: { fontSize: rpx(24), color: colors.brand },
  rules: {
    position: 'absolute',
    top: rpx(340),
    right: 0,
    paddingVertical: rpx(10),
    paddingHorizontal: rpx(16),
    borderTopLeftRadius: rpx(24),
    borderBottomLeftRadius: rpx(24),
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  rulesText: { fontSize: rpx(22), color: colors.surface },
})
