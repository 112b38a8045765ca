/*
 * Draws one page of the bill, chosen by its number: 0 greets, 1 to 3 show figures and 4 shows the
 * earned title. Under each lies a laid table, with its picture from the configuration and its
 * dishes from the bill. For the middle pages sectionOf turns the raw numbers into labelled texts,
 * which Figures then arranges. Everything comes from the store, where a bill without visits stands
 * for a member who was not there that year.
 */
import { useMemo } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { getArea, screen, ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { formatTime } from '@/common/base-core/utilities/formatTime'
import { FittedText } from '@/platform/components/FittedText'
import { type BillTitle, chooseBillTitle } from '@/qv/annualBill/billTitle'
import { dishPlaces } from '@/qv/annualBill/dishPlaces'
import { useBill } from '@/qv/annualBill/state'
import type { BillData } from '@/qv/annualBill/wire'
import { LaidTable } from '@/qv/myHome/LaidTable'
import { BillSectionTitle } from './BillSectionTitle'
import { PosterButton } from './PosterButton'
import { Slip } from './Slip'

/**
 * The value is finished text with its unit. The label doubles as the React key, so labels within
 * one section must differ.
 */
interface Figure {
  label: string
  value: string
}

/**
 * The order of the figures matters: where there is no slip, the first is drawn large and the
 * others share a row.
 */
interface Section {
  title: string
  lead: string
  figures: Figure[]
}

/** The pictures of the pages, and where on them the member's dishes are served. */
const tables = [
  { name: 'greeting', places: dishPlaces.greeting },
  { name: 'visits', places: [] },
  { name: 'favourite', places: dishPlaces.favourite },
  { name: 'savings', places: [] },
] as const

/** What the pages between the first and the last tell. */
function sectionOf(itemId: number, bill: Partial<BillData>): Section {
  // Takes only the first dish, which is undefined when the list is missing or empty.
  const { visits = 0, weekdayVisits = 0, firstVisit, favouriteStore, dishes: [dish] = [] } = bill
  // The two counts fall back to 0 and are shown regardless; the date of the first meal appears
  // only when it is known.
  if (itemId === 1)
    return {
      title: '我们的相聚',
      lead: '每一次推门进来，都算数',
      figures: [
        { label: '这一年你来了', value: `${visits}次` },
        { label: '其中工作日', value: `${weekdayVisits}次` },
        ...(firstVisit ? [{ label: '年度第一餐', value: formatTime(firstVisit, 'MM月dd日', false) }] : []),
      ],
    }
  // What is unknown is left out here, so the favourite store moves up to the large place when
  // there is no dish.
  if (itemId === 2)
    return {
      title: '你的偏爱',
      lead: '总有一种味道，让你一来再来',
      figures: [
        ...(dish?.name ? [{ label: '点得最多', value: dish.name }] : []),
        ...(dish?.count ? [{ label: '一共点了', value: `${dish.count}份` }] : []),
        ...(favouriteStore ? [{ label: '最常去', value: favouriteStore }] : []),
      ],
    }
  // Reached by page 3. Only undefined amounts are dropped, so a 0 keeps its line.
  return {
    title: '会吃也会省',
    lead: '好好吃饭，也好好过日子',
    figures: [
      ...(bill.spending === undefined ? [] : [{ label: '全年消费', value: `¥${yuan(bill.spending)}` }]),
      ...(bill.saved === undefined ? [] : [{ label: '优惠帮你省下', value: `¥${yuan(bill.saved)}` }]),
      ...(bill.vGold === undefined ? [] : [{ label: '攒到V金', value: String(bill.vGold) }]),
    ],
  }
}

/**
 * The poster button is mounted only while isNear holds, so pages further away do not bring it up.
 */
interface BillPageProps {
  itemId: number
  hasNext: boolean
  /** The member is on it, or on the one before. */
  isNear: boolean
}

/** One page of the bill: the greeting, the figures, or at the end the title with its poster. */
export function BillPage({ itemId, hasNext, isNear }: BillPageProps) {
  const { jsonData, billData, userData } = useBill()
  // A hook has to run on every render, so the title is worked out on pages that do not show it,
  // too.
  const title = useBillTitle()
  const isLast = itemId === 4
  // The four tables match pages 0 to 3 by index. The last page has none and takes its ground from
  // the title; a table without a picture of its own falls back to the general bg.
  const table = isLast ? undefined : tables[itemId]
  return (
    <View style={styles.page}>
      <LaidTable
        ground={table ? (jsonData[table.name] ?? jsonData.bg) : title.bg}
        dishes={billData.dishes?.map(({ image }) => image)}
        places={table ? table.places : dishPlaces.title}
      />
      <View style={styles.content}>
        {itemId === 0 && <Greeting nickName={userData.nickName} isNew={billData.visits === undefined} />}
        {isLast && <EarnedTitle title={title} />}
        {itemId > 0 && !isLast && <Figures {...sectionOf(itemId, billData)} isSlip={itemId === 3} />}
      </View>
      {isLast && isNear && Boolean(title.shortUrl) && <PosterButton title={title} />}
      {hasNext && (
        <View style={styles.next}>
          <Arrow direction="top" size={ypx(12)} color={colors.surface} accessibilityLabel="" />
          <Text style={styles.nextText}>上滑继续</Text>
        </View>
      )}
    </View>
  )
}

function useBillTitle(): BillTitle {
  const { jsonData, billData, levelData } = useBill()
  // Keeps the same title object until one of the three parts of the store changes, so PosterButton
  // is not handed a new one at each render.
  return useMemo(() => {
    // The store holds an empty object when there is no bill. Turning it into null makes
    // chooseBillTitle answer with type 0.
    const bill = billData.visits === undefined ? null : (billData as BillData)
    return chooseBillTitle(bill, levelData.levelCode ?? '', jsonData)
  }, [jsonData, billData, levelData])
}

/**
 * isNew means that visits are absent, not that they are 0: a bill with 0 visits still gets the
 * thanks.
 */
function Greeting({ nickName = '', isNew }: { nickName?: string; isNew: boolean }) {
  return (
    <>
      <Text style={styles.year}>2025</Text>
      <Text accessibilityRole="header" numberOfLines={2} style={styles.large}>
        {nickName}，你的年度账单
      </Text>
      <Text style={styles.lead}>
        {isNew ? '这一年我们还没有见过面，新的一年等你来' : '谢谢你，把许多顿饭交给我们'}
      </Text>
    </>
  )
}

/**
 * On the slip all figures stay together as one list. Elsewhere an empty list leaves just the
 * heading, the lead and an empty row.
 */
function Figures({ title, lead, figures, isSlip }: Section & { isSlip: boolean }) {
  const [first, ...others] = figures
  return (
    <>
      <BillSectionTitle title={title} />
      <Text style={styles.lead}>{lead}</Text>
      {isSlip ? (
        <Slip figures={figures} />
      ) : (
        <>
          {first && <FigureView {...first} isLarge />}
          <View style={styles.row}>
            {others.map((figure) => (
              <FigureView key={figure.label} {...figure} />
            ))}
          </View>
        </>
      )}
    </>
  )
}

/**
 * Length decides the type size: a large value wraps from 9 characters on, a small one from 7, and
 * both then use smaller letters. Shorter values stay with FittedText.
 */
function FigureView({ label, value, isLarge = false }: Figure & { isLarge?: boolean }) {
  // The long name of a dish or a store takes two lines.
  const isLong = value.length > (isLarge ? 8 : 6)
  return (
    <View style={[styles.figure, !isLarge && styles.half]}>
      <Text style={styles.label}>{label}</Text>
      {isLong ? (
        <Text numberOfLines={2} style={[styles.value, isLarge ? styles.longLarge : styles.long]}>
          {value}
        </Text>
      ) : (
        <FittedText style={[styles.value, isLarge && styles.largest]}>{value}</FittedText>
      )}
    </View>
  )
}

/**
 * For the two levels text2 leads up to the name in text3 and so stands before it; for the others
 * it follows the figure. With 12 visits the page reads 2025年你, then 12次光临, then text2 and last the
 * visitTitle, if there is one. Type 8 has no text1 and shares the greeting of type 0.
 */
function EarnedTitle({ title }: { title: BillTitle }) {
  const { type, text1, text2, text3, text4, text5 } = title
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
          <Text style={[styles.value, isByLevel && styles.largest]}>
            {text3}
            {text4}
          </Text>
          {!isByLevel && <Text style={styles.lead}>{text2}</Text>}
          {Boolean(text5) && <Text style={[styles.value, styles.largest]}>{text5}</Text>}
        </>
      )}
    </>
  )
}

/**
 * Created once when the module loads, so the safe area at the top is the one measured at that
 * moment.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.brand },
  content: { flex: 1, paddingTop: getArea().top + ypx(64), paddingHorizontal: ypx(30), gap: ypx(12) },
  year: { fontSize: ypx(84), lineHeight: ypx(92), fontWeight: '800', color: colors.surface },
  large: { fontSize: ypx(26), lineHeight: ypx(36), fontWeight: '700', color: colors.surface },
  lead: { fontSize: ypx(15), lineHeight: ypx(22), color: 'rgba(255, 255, 255, 0.92)' },
  row: { flexDirection: 'row', gap: ypx(16) },
  figure: { marginTop: ypx(8), gap: ypx(2) },
  half: { flex: 1 },
  label: { fontSize: ypx(14), color: 'rgba(255, 255, 255, 0.88)' },
  value: { fontSize: ypx(28), fontWeight: '700', color: colors.surface },
  largest: { fontSize: ypx(46), fontWeight: '800' },
  long: { fontSize: ypx(17), lineHeight: ypx(23) },
  longLarge: { fontSize: ypx(30), lineHeight: ypx(38) },
  next: {
    position: 'absolute',
    bottom: screen.iphoneXBottomHolderHeight + ypx(14),
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    gap: ypx(6),
    paddingHorizontal: ypx(14),
    paddingVertical: ypx(6),
    borderRadius: ypx(16),
    backgroundColor: 'rgba(110, 10, 10, 0.62)',
  },
  nextText: { fontSize: ypx(12), color: colors.surface },
})
