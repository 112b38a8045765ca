import { Pressable, StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { getArea, screen, ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { FittedText } from '@/platform/components/FittedText'
import { chooseBillTitle } from '@/qv/annualBill/billTitle'
import { openBillShare } from '@/qv/annualBill/openBillShare'
import { useBill } from '@/qv/annualBill/state'
import type { BillData } from '@/qv/annualBill/wire'
import { BillSectionTitle } from './BillSectionTitle'

interface Figure {
  label: string
  value: string
}

interface Section {
  title: string
  lead: string
  figures: Figure[]
}

/** What the pages between the first and the last tell. */
function sectionOf(itemId: number, bill: Partial<BillData>): Section {
  const { visits = 0, weekdayVisits = 0, firstVisit, favouriteStore, favouriteDish } = bill
  if (itemId === 1)
    return {
      title: '我们的相聚',
      lead: '每一次推门进来，都算数',
      figures: [
        { label: '这一年你来了', value: `${visits}次` },
        { label: '其中工作日', value: `${weekdayVisits}次` },
        ...(firstVisit ? [{ label: '年度第一餐', value: formatTime(firstVisit, 'MM月dd日') }] : []),
      ],
    }
  if (itemId === 2)
    return {
      title: '你的偏爱',
      lead: '总有一种味道，让你一来再来',
      figures: [
        ...(favouriteDish ? [{ label: '点得最多', value: favouriteDish }] : []),
        { label: '一共点了', value: `${bill.favouriteDishCount ?? 0}份` },
        ...(favouriteStore ? [{ label: '最常去', value: favouriteStore }] : []),
      ],
    }
  return {
    title: '会吃也会省',
    lead: '好好吃饭，也好好过日子',
    figures: [
      { label: '全年消费', value: `¥${yuan(bill.spending)}` },
      { label: '优惠帮你省下', value: `¥${yuan(bill.saved)}` },
      { label: '攒到V金', value: String(bill.vGold ?? 0) },
    ],
  }
}

/** One page of the bill: the greeting, the figures, or at the end the title with its poster. */
export function BillPage({ itemId, hasNext }: { itemId: number; hasNext: boolean }) {
  const { jsonData, billData, userData } = useBill()
  const title = useBillTitle()
  const isLast = itemId === 4
  return (
    <View style={styles.page}>
      <NetworkImage
        src={isLast ? title.bg : jsonData.bg}
        mode="aspectFill"
        needDefaultImage={false}
        style={styles.ground}
      />
      <View style={styles.content}>
        {itemId === 0 && <Greeting nickName={userData.nickName} isNew={billData.visits === undefined} />}
        {isLast && <EarnedTitle />}
        {itemId > 0 && !isLast && <Figures {...sectionOf(itemId, billData)} />}
      </View>
      {hasNext && (
        <View style={styles.next}>
          <Arrow direction="top" size={ypx(18)} color="#fff" accessibilityLabel="" />
          <Text style={styles.nextText}>上滑继续</Text>
        </View>
      )}
    </View>
  )
}

function useBillTitle() {
  const { jsonData, billData, levelData } = useBill()
  const bill = billData.visits === undefined ? null : (billData as BillData)
  return chooseBillTitle(bill, levelData.levelCode ?? '', jsonData)
}

function Greeting({ nickName = '', isNew }: { nickName?: string; isNew: boolean }) {
  return (
    <>
      <Text style={styles.year}>2025</Text>
      <Text accessibilityRole="header" style={styles.large}>
        {nickName}，你的年度账单
      </Text>
      <Text style={styles.lead}>
        {isNew ? '这一年我们还没有见过面，新的一年等你来' : '谢谢你，把许多顿饭交给我们'}
      </Text>
    </>
  )
}

function Figures({ title, lead, figures }: Section) {
  return (
    <>
      <BillSectionTitle title={title} />
      <Text style={styles.lead}>{lead}</Text>
      {figures.map(({ label, value }) => (
        <View key={label} style={styles.figure}>
          <Text style={styles.label}>{label}</Text>
          <FittedText style={styles.value}>{value}</FittedText>
        </View>
      ))}
    </>
  )
}

function EarnedTitle() {
  const { posterLength } = useBill().billData
  const { type, text1, text2, text3, text4, text5, shortUrl } = useBillTitle()
  // These crown the member with the level itself; the names of other titles stand in their pictures.
  const isByLevel = type === 1 || type === 2
  return (
    <>
      <BillSectionTitle title="年度称号" />
      {type === 0 || !text1 ? (
        <Text style={styles.large}>新的一年，一起好好吃饭</Text>
      ) : (
        <>
          <Text style={styles.lead}>{text1}</Text>
          {isByLevel && <Text style={styles.lead}>{text2}</Text>}
          <Text style={styles.value}>
            {text3}
            {text4}
          </Text>
          {!isByLevel && <Text style={styles.lead}>{text2}</Text>}
          {Boolean(text5) && <Text style={styles.large}>{text5}</Text>}
        </>
      )}
      {Boolean(shortUrl) && (
        <Pressable
          role="button"
          onPress={() => shortUrl && openBillShare(shortUrl, posterLength)}
          style={styles.share}
        >
          <Text style={styles.shareText}>分享我的海报</Text>
        </Pressable>
      )}
    </>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.brand },
  ground: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
  content: { flex: 1, paddingTop: getArea().top + ypx(84), paddingHorizontal: ypx(30), gap: ypx(14) },
  year: { fontSize: ypx(72), fontWeight: '800', color: '#fff' },
  large: { fontSize: ypx(26), lineHeight: ypx(36), fontWeight: '700', color: '#fff' },
  lead: { fontSize: ypx(15), lineHeight: ypx(22), color: 'rgba(255, 255, 255, 0.88)' },
  figure: { marginTop: ypx(12), gap: ypx(4) },
  label: { fontSize: ypx(14), color: 'rgba(255, 255, 255, 0.8)' },
  value: { fontSize: ypx(34), fontWeight: '700', color: '#fff' },
  share: {
    alignSelf: 'flex-start',
    marginTop: ypx(20),
    paddingHorizontal: ypx(28),
    paddingVertical: ypx(12),
    borderRadius: ypx(24),
    backgroundColor: '#fff',
  },
  shareText: { fontSize: ypx(16), fontWeight: '600', color: colors.brand },
  next: {
    position: 'absolute',
    bottom: screen.iphoneXBottomHolderHeight + ypx(24),
    left: 0,
    right: 0,
    alignItems: 'center',
    gap: ypx(4),
  },
  nextText: { fontSize: ypx(12), color: '#fff' },
})
