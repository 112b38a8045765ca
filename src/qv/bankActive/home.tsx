/*
 * Lays out the bank offers of one city: the city button, ads, recommendations, a filter and the
 * list. useBanks supplies the content and the handlers for changing the city, choosing a bank and
 * trying again. The filter and the list read the bankAction slice themselves, so a choice reaches
 * them through the store and not through props. Scrolling writes isThetop to the same slice, which
 * shows or hides the button back to the top.
 */
import { useRef } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { Loading } from '@/common/base-components/Loading'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx, screen } from '@/common/base-core/metrics'
import { store } from '@/common/base-core/store/store'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { NetworkError } from '@/common/marketing/NetworkError'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { isUnread } from './bankContent'
import { openActivity } from './openActivity'
import { BankActivityList } from './parts/BankActivityList'
import { BankFilter } from './parts/BankFilter'
import { BankSwiper } from './parts/BankSwiper'
import { Recommended } from './parts/Recommended'
import { bankAction } from './state'
import { useBanks } from './useBanks'

const { setIsThetop } = bankAction.actions

/** What the brand offers with banks, by city. */
export default function BankActivitiesPage() {
  const { cityName, content, isWaiting, changeCity, retry, chooseBank } = useBanks()
  // isThetop is true while the page is scrolled away from the top. isShow holds back everything
  // below the head, even when content is there.
  const { isShow, isThetop } = useAppSelector((state) => state.bankAction)
  const scroll = useRef<ScrollView>(null)

  // Dispatches only when the half-screen mark is crossed, as scroll events may come every 100 ms.
  // On a screen 800 high, y = 400 changes nothing, 401 dispatches true, and 900 dispatches nothing
  // more.
  function follow(y: number) {
    const isAway = y > screen.height / 2
    if (isAway !== isThetop) store.dispatch(setIsThetop(isAway))
  }
  // Before the content comes, BankSwiper is drawn without ads and keeps its place free, so the
  // page does not jump when they arrive; content without ads removes it. An unread city list
  // replaces only the title, filter and list, because the recommendations come from another file.
  // The title falls back with || since getBankJson fills a missing one with an empty string, which
  // ?? would let through.
  return (
    <BasePage title="银行优惠" disableScroll backgroundColor="#f5f5f5">
      <ScrollView
        ref={scroll}
        style={styles.page}
        scrollEventThrottle={100}
        onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.y)}
      >
        <View style={styles.head}>
          <Pressable
            role="button"
            aria-label={`城市：${cityName}，更换`}
            style={styles.city}
            onPress={changeCity}
          >
            <AddressIcon type="locate" size={32} color={colors.brand} />
            <Text style={styles.cityName}>{cityName}</Text>
            <Arrow direction="bottom" size={rpx(20)} color={colors.textFaint} />
          </Pressable>
          {(!content || !!content.bankAd?.length) && <BankSwiper bankAd={content?.bankAd} />}
        </View>
        {content && isShow ? (
          <>
            <Recommended activities={content.bankRec} pictures={content.activityPic} onOpen={openActivity} />
            {isUnread(content) ? (
              <NetworkError refreshFun={retry} />
            ) : (
              <>
                <Text role="heading" style={styles.title}>
                  {content.activityTitle || '银行活动'}
                </Text>
                <BankFilter onChoose={chooseBank} />
                <View style={isWaiting && styles.old}>
                  <BankActivityList listHeight={rpx(480)} gotoPage={openActivity} />
                </View>
              </>
            )}
          </>
        ) : (
          <View style={styles.waiting}>
            <Loading />
          </View>
        )}
      </ScrollView>
      {isThetop && (
        <Pressable
          role="button"
          aria-label="回到顶部"
          style={styles.toTop}
          onPress={() => scroll.current?.scrollTo({ y: 0 })}
        >
          <Arrow direction="top" size={rpx(28)} color={colors.textSoft} />
        </Pressable>
      )}
    </BasePage>
  )
}

/**
 * toTop is placed against the page and lies outside the ScrollView, so it stays put while the
 * content moves. The waiting box needs a height of its own, because the scrolled content has none
 * to share out. alignSelf keeps the city button only as wide as its words.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  head: { paddingBottom: rpx(16), backgroundColor: colors.surface },
  city: {
    height: rpx(80),
    alignSelf: 'flex-start',
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: rpx(25),
  },
  cityName: { minWidth: rpx(90), marginHorizontal: rpx(8), fontSize: rpx(28), color: colors.text },
  title: {
    marginTop: rpx(32),
    marginBottom: rpx(8),
    paddingHorizontal: rpx(25),
    fontSize: rpx(34),
    fontWeight: '600',
    color: colors.text,
  },
  /** Those of the last city, while the next one's come. */
  old: { opacity: 0.5 },
  waiting: { height: rpx(600) },
  toTop: {
    position: 'absolute',
    right: rpx(25),
    bottom: rpx(120),
    width: rpx(80),
    height: rpx(80),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: rpx(40),
    backgroundColor: colors.surface,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.15)',
  },
})
