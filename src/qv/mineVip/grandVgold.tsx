/*
 * Shows the member's score and, below it, a list of the records behind it that loads further as it
 * is scrolled. The score and level come from the shared member state, refreshed whenever the page
 * is shown; the records and their loading flags come from useAccumulation. Those flags decide what
 * stands at the list's end: a login prompt, a retry, a spinner or a closing line. The explanation
 * text and the customer service action come from remote settings, and the explanation has built-in
 * wording to fall back on.
 */
import { useEffect, useState } from 'react'
import { ActivityIndicator, FlatList, Pressable, StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { Header } from '@/common/base-components/Header'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { tracker } from '@/common/tracking/tracker'
import { LinearGradient } from '@/platform/components/LinearGradient'
import { useDidShow } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { CentredLayer } from '@/qv/member-rewards/CentredLayer'
import { MyIcon } from '@/qv/myHome/home/icons'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { serviceConfig, vgoldConfig } from './grandVgold/content'
import { dealDate } from './grandVgold/dealDate'
import { serviceAction } from './grandVgold/serviceAction'
import { useAccumulation } from './grandVgold/useAccumulation'
import { loadMineHome, useCustomerNow } from './loading'
import { skipMyGold } from './skipMyGold'
import { useMineHome } from './state'
import type { AccumulationRecord, ServiceConfig, VgoldConfig } from './wire'

const superFans =
  'qvapplinkurl://t1/QV_MUBE_MKT_COUPON_GROUP/@/qv/superFanChannel/index?cid=98b56285904730985723'

/**
 * Returns the navigation's result, so that the useOneAtATime wrapper below receives it.
 */
const openPop = () => nav.navigateWithAction({ url: superFans })

/** What has counted towards the member's level within the last year. */
export default function VgoldAccumulationPage() {
  // Both can be undefined before the state is loaded. The code below allows for that: the score
  // shows as "--", and the service lookup uses level 1.
  const { level: userLevel, holdScore } = useMineHome('levelState')
  const { grandList, isVoid, isFailed, isGuest, loadMore } = useAccumulation()
  const [show, setShow] = useState(false)
  // The title holds until the settings bring another. The empty content is deliberate input for
  // Explanation, which puts its own sentence in its place.
  const [primeData, setPrimeData] = useState<VgoldConfig>({ title: 'TorvanelV金累计值', content: '' })
  useDidShow(() => void loadMineHome())
  useCustomerNow()
  // Runs once, when the page mounts. Settings without content are ignored altogether, title
  // included. Otherwise they are spread over the defaults, so a config with no title key keeps the
  // usual title. A failed request is logged and the defaults stay.
  useEffect(() => {
    vgoldConfig.getData<VgoldConfig>().then(
      (config) => config?.content && setPrimeData((usual) => ({ ...usual, ...config })),
      (error) => console.warn('vgoldConfig', error),
    )
  }, [])

  // The click is tracked before anything is fetched, so it counts even when no service action is
  // found.
  const serviceClick = useOneAtATime(async () => {
    tracker.onClickEvent('detail_customer', { userlevel: userLevel }, { id: 'default' })
    // Neither request needs the other, so they run together and the wait is that of the slower
    // one.
    const [config, user] = await Promise.all([serviceConfig.getData<ServiceConfig>(), baseAuth.getUser()])
    // Settings are keyed by level: level 3 reads entry 3, while an undefined level or level 0
    // reads entry 1. Without an action there is nowhere to go, and the customer gets a toast
    // instead.
    const action = config?.[userLevel || 1]?.action
    if (!action) return void oru.showToast('客服暂时无法连接，请稍后重试')
    await nav.navigateWithAction(serviceAction(action, user?.su?.userCode))
  })
  /** Without a network the value above the list has not come either. */
  const retry = () => Promise.all([loadMore(), userLevel ? undefined : loadMineHome()])
  // Pages are opened through the same wrapper as the service click, and Summary receives the
  // wrapped functions, not the plain ones.
  const openGold = useOneAtATime(skipMyGold)
  const openFans = useOneAtATime(openPop)
  // The footer depends on the order of its checks: a guest sees the login prompt whatever the
  // other flags say. Reaching the end loads more only once there are records, so an empty list
  // does not ask by itself. An entry's isLast is worked out from the current length, so the
  // rounded bottom moves down when more records arrive.
  return (
    <BasePage
      showCustomHeader
      disableScroll
      backgroundColor={colors.page}
      renderHeader={
        <Header
          title="V金累计"
          showCustomRight
          renderRight={() => (
            <Pressable role="button" aria-label="在线客服" onPress={serviceClick} style={styles.service}>
              <MyIcon name="service" />
            </Pressable>
          )}
        />
      }
      renderModelContent={show && <Explanation {...primeData} onClose={() => setShow(false)} />}
    >
      <FlatList
        data={grandList}
        keyExtractor={({ id }) => id}
        renderItem={({ item, index }) => (
          <Entry entry={item} isFirst={index === 0} isLast={index === grandList.length - 1} />
        )}
        showsVerticalScrollIndicator={false}
        onEndReachedThreshold={0.5}
        // After a failure the customer asks, or it would be tried again at every touch.
        onEndReached={() => !isFailed && grandList.length > 0 && loadMore()}
        ListHeaderComponent={
          <Summary score={holdScore} onExplain={() => setShow(true)} onGold={openGold} onFans={openFans} />
        }
        ListFooterComponent={
          isGuest ? (
            <ListEmpty texts="登录后才能查看" action="去登录" onPress={loadMore} />
          ) : (
            <End isVoid={isVoid} isFailed={isFailed} isEmpty={grandList.length === 0} onRetry={retry} />
          )
        }
      />
    </BasePage>
  )
}

/**
 * Uses || and not ?? for the text, because the page starts with an empty string, which ?? would
 * let through as a blank pop-up. The parent mounts it while show is true, and onClose sets that
 * back.
 */
function Explanation({ title, content, onClose }: VgoldConfig & { onClose: () => void }) {
  return (
    <CentredLayer label={title ?? ''} zIndex={99} cross={{ size: 28, gap: 18 }} onClose={onClose}>
      <View style={styles.pop}>
        <Text accessibilityRole="header" style={styles.popTitle}>
          {title}
        </Text>
        <Text style={styles.popText}>{content || '过去一年里计入会员等级的消费，每满1元计1点。'}</Text>
      </View>
    </CentredLayer>
  )
}

/**
 * A missing score means not known yet, which is different from a score of 0.
 */
interface SummaryProps {
  score?: number
  onExplain: () => void
  onGold: () => unknown
  onFans: () => unknown
}

/**
 * From the top left corner to the bottom right, as shares of the width and height.
 */
const diagonal = { x1: 0, y1: 0, x2: 1, y2: 1 }
const gold = [
  { offset: 0, color: '#f3bd63' },
  { offset: 1, color: '#d9802f' },
]

/**
 * With ?? a score of 0 is shown as 0, and "--" is kept for null or undefined. It holds no state;
 * the three presses go to the page's handlers.
 */
function Summary({ score, onExplain, onGold, onFans }: SummaryProps) {
  return (
    <View>
      <LinearGradient stops={gold} axis={diagonal} style={styles.summary}>
        <Pressable role="button" aria-label="什么是V金累计值" onPress={onExplain} style={styles.explain}>
          <Text style={styles.onGold}>近一年累计值</Text>
          <Text style={styles.question}>?</Text>
        </Pressable>
        <Text style={styles.score}>{score ?? '--'}</Text>
        <Pressable role="link" onPress={onGold} style={styles.myGold}>
          <Text style={styles.myGoldText}>我的V金</Text>
        </Pressable>
      </LinearGradient>
      <Pressable role="link" onPress={onFans} style={styles.fans}>
        <Text style={styles.fansText}>超级粉丝频道</Text>
        <Text style={styles.fansHint}>粉丝专享券等你领 ›</Text>
      </Pressable>
      <Text accessibilityRole="header" style={styles.heading}>
        累计明细
      </Text>
    </View>
  )
}

/**
 * The first and last entries round their outer corners so that the list reads as one card. A
 * single entry is both and gets all four.
 */
interface EntryProps {
  entry: AccumulationRecord
  isFirst: boolean
  isLast: boolean
}

/**
 * An empty time is not passed to dealDate, which would turn it into "..".
 */
function Entry({ entry: { name, time, score }, isFirst, isLast }: EntryProps) {
  return (
    <View style={[styles.entry, isFirst && styles.first, isLast && styles.last]}>
      <View style={styles.entryTexts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        <Text style={styles.time}>{time && dealDate(time)}</Text>
      </View>
      <Text style={styles.plus}>+{score}</Text>
    </View>
  )
}

/**
 * isVoid means that there is nothing further to load, not that the list is empty; isEmpty says
 * that.
 */
interface EndProps {
  isVoid: boolean
  isFailed: boolean
  isEmpty: boolean
  onRetry: () => unknown
}

/**
 * The order matters. Failure comes first, or a failed load that is not yet at its end would show a
 * spinner. Then anything unfinished gets the spinner, and only a finished list is told apart as
 * empty or complete.
 */
function End({ isVoid, isFailed, isEmpty, onRetry }: EndProps) {
  // Adds the device's bottom holder height to the usual 16, so the last line stays clear of the
  // screen's lower edge.
  const bottom = { paddingBottom: ypx(16) + screen.iphoneXBottomHolderHeight }
  if (isFailed) return <LoadFailed small style={bottom} onRetry={onRetry} />
  if (!isVoid) return <ActivityIndicator color={colors.textFaint} style={[styles.end, bottom]} />
  if (isEmpty) return <EmptyView texts="还没有累计，点一次餐就有了" />
  return (
    <View style={[styles.end, bottom]}>
      <Text style={styles.time}>没有更多了</Text>
    </View>
  )
}

/**
 * Entries draw the line between them as a bottom border, which last removes. The question mark's
 * line height of 13 is its height of 15 less a border of 1 above and below, which centres it in
 * the circle. The time style also serves the closing line of the list.
 */
const styles = StyleSheet.create({
  service: { flex: 1, justifyContent: 'center', paddingHorizontal: ypx(16) },
  summary: { margin: ypx(12), padding: ypx(18), borderRadius: ypx(14) },
  explain: { flexDirection: 'row', alignItems: 'center', gap: ypx(6) },
  onGold: { fontSize: ypx(13), color: colors.surface },
  question: {
    width: ypx(15),
    height: ypx(15),
    borderWidth: 1,
    borderColor: colors.surface,
    borderRadius: ypx(8),
    textAlign: 'center',
    lineHeight: ypx(13),
    fontSize: ypx(10),
    color: colors.surface,
  },
  score: { marginTop: ypx(4), fontSize: ypx(36), fontWeight: '700', color: colors.surface },
  myGold: {
    position: 'absolute',
    right: ypx(18),
    bottom: ypx(22),
    height: ypx(30),
    paddingHorizontal: ypx(14),
    borderRadius: ypx(15),
    justifyContent: 'center',
    backgroundColor: colors.surface,
  },
  myGoldText: { fontSize: ypx(13), fontWeight: '600', color: '#b8671c' },
  fans: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(48),
    marginHorizontal: ypx(12),
    paddingHorizontal: ypx(16),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  fansText: { fontSize: ypx(14), fontWeight: '600', color: colors.text },
  fansHint: { fontSize: ypx(12), color: colors.textFaint },
  heading: {
    marginTop: ypx(18),
    marginBottom: ypx(8),
    marginHorizontal: ypx(16),
    fontSize: ypx(16),
    fontWeight: '600',
    color: colors.text,
  },
  entry: {
    flexDirection: 'row',
    alignItems: 'center',
    height: ypx(64),
    marginHorizontal: ypx(12),
    paddingHorizontal: ypx(16),
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.line,
    backgroundColor: colors.surface,
  },
  first: { borderTopLeftRadius: ypx(12), borderTopRightRadius: ypx(12) },
  last: { borderBottomWidth: 0, borderBottomLeftRadius: ypx(12), borderBottomRightRadius: ypx(12) },
  entryTexts: { flex: 1, gap: ypx(4) },
  name: { fontSize: ypx(14), color: colors.text },
  time: { fontSize: ypx(12), color: colors.textFaint },
  plus: { fontSize: ypx(18), fontWeight: '600', color: '#d2742c' },
  end: { alignItems: 'center', paddingTop: ypx(16) },
  pop: { width: ypx(290), padding: ypx(22), borderRadius: ypx(14), backgroundColor: colors.surface },
  popTitle: { fontSize: ypx(17), fontWeight: '700', textAlign: 'center', color: colors.text },
  popText: { marginTop: ypx(12), fontSize: ypx(14), lineHeight: ypx(22), color: colors.textSoft },
})
