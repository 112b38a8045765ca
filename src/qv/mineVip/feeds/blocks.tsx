/*
 * Draws the kinds of content block that a member page can hold, each from one feed item. They read
 * their entries through entriesOf, so a missing list draws as an empty one, and links go through
 * LinkArea. Most of it is plain layout; the flash sale also follows the clock and asks for new
 * content at its end, and the welfare block keeps the page it is on.
 */
import { useState } from 'react'
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { AnimationView } from '@/common/base-components/animation/AnimationView'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { useTimeLeft } from '@/common/base-core/hooks/useTimeLeft'
import { useWhenDue } from '@/common/base-core/hooks/useWhenDue'
import { ypx } from '@/common/base-core/metrics'
import { yuan } from '@/common/base-core/number'
import { colors } from '@/common/base-core/theme'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { LinkArea } from '@/qv/mineVip/LinkArea'
import { loadContent } from '@/qv/mineVip/loading'
import type { FeedEntry, FeedItem } from '@/qv/mineVip/wire'

/**
 * The same props for every block, so that a lookup table can render whichever one an item asks
 * for.
 */
export interface BlockProps {
  data: FeedItem
}

/**
 * Anything but an array becomes an empty list, so callers can map or take the first entry without
 * checking.
 */
const entriesOf = ({ list }: FeedItem): FeedEntry[] => (Array.isArray(list) ? list : [])

/**
 * The subtitle is turned into a boolean first because an empty string would otherwise be rendered
 * outside a Text, which React Native does not allow. A long subtitle shrinks to one line beside
 * the title.
 */
function TitleRow({ data: { title, subtitle } }: BlockProps) {
  return (
    <View style={styles.titleRow}>
      <Text accessibilityRole="header" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      {Boolean(subtitle) && (
        <Text numberOfLines={1} style={styles.subtitle}>
          {subtitle}
        </Text>
      )}
    </View>
  )
}

/**
 * The style must bring the size, because the picture inside is stretched over its area and adds no
 * height.
 */
interface PictureProps {
  entry: FeedEntry
  style: StyleProp<ViewStyle>
}

/**
 * The caller's style comes last and so wins over the shared one: the banner uses this to set its
 * corner radius back from 8 to 0. The fallback label covers a missing title, not an empty one.
 */
function LinkedPicture({ entry, style }: PictureProps) {
  return (
    <LinkArea link={entry.link} label={entry.title ?? '活动'} style={[styles.picture, style]}>
      <NetworkImage src={entry.pic} mode="aspectFill" style={StyleSheet.absoluteFill} />
    </LinkArea>
  )
}

/**
 * Shows the first entry alone; further ones are ignored. It has no title row, so without an entry
 * there is no picture and no heading.
 */
export function Banner({ data }: BlockProps) {
  const [entry] = entriesOf(data)
  return entry && <LinkedPicture entry={entry} style={styles.banner} />
}

/**
 * The picture address is the key, so the entries of one block need different pictures.
 */
export function ShortBanner({ data }: BlockProps) {
  return (
    <View>
      <TitleRow data={data} />
      <View style={styles.shortRow}>
        {entriesOf(data).map((entry) => (
          <LinkedPicture key={entry.pic} entry={entry} style={styles.short} />
        ))}
      </View>
    </View>
  )
}

/**
 * Takes the first entry like Banner, but keeps its title row when there is none.
 */
export function LongBanner({ data }: BlockProps) {
  const [entry] = entriesOf(data)
  return (
    <View>
      <TitleRow data={data} />
      {entry && <LinkedPicture entry={entry} style={styles.long} />}
    </View>
  )
}

/** Whole, whatever room there is. */
const Dish = ({ pic }: Pick<FeedEntry, 'pic'>) => (
  <NetworkImage src={pic} mode="aspectFit" needDefaultImage={false} style={StyleSheet.absoluteFill} />
)

/**
 * The caption lies over the bottom 34 of a card 127.5 high, and the picture gets the remaining
 * 93.5, so the dish ends where the caption begins. Changing the caption's height means changing
 * productPicture too. Keys join picture and title, so two products may share one of them but not
 * both.
 */
export function ShelfProductsList({ data }: BlockProps) {
  return (
    <View>
      <TitleRow data={data} />
      <View style={styles.shelf}>
        {entriesOf(data).map(({ title, pic, link }) => (
          <LinkArea key={pic + title} link={link} label={title ?? ''} style={styles.product}>
            <View style={styles.productPicture}>
              <Dish pic={pic} />
            </View>
            <View style={styles.caption}>
              <Text numberOfLines={1} style={styles.captionText}>
                {title}
              </Text>
            </View>
          </LinkArea>
        ))}
      </View>
    </View>
  )
}

/**
 * The order of the checks matters: an ended sale is settled first, then days are tested, and what
 * remains is less than a day. With days left it shows days and hours, and Number drops the leading
 * zero, so "05" reads as 5. The smaller units are left out until the last day.
 */
function CountDown({ end }: { end: number }) {
  const { days, clock, isOver } = useTimeLeft(end)
  if (isOver) return <Text style={styles.days}>已结束</Text>
  if (days > 0)
    return (
      <View style={[styles.countdown, styles.byDay]}>
        <Text style={styles.days}>还剩</Text>
        <Text style={[styles.days, styles.strong]}>{days}天</Text>
        <Text style={styles.days}>{Number(clock[0])}小时</Text>
      </View>
    )
  // Each part after the first brings its own colon, so three parts get two separators. The parts
  // keep their places, which makes the index a stable key. The label gives a screen reader the
  // whole time as one text.
  return (
    <View style={[styles.countdown, styles.byTime]} role="timer" aria-label={`还剩${clock.join(':')}`}>
      {clock.map((digits, place) => (
        <View key={place} style={styles.byTime}>
          {place > 0 && <Text style={styles.separator}>:</Text>}
          <Text style={styles.digits}>{digits}</Text>
        </View>
      ))}
    </View>
  )
}

/**
 * Asks for the content again when the sale ends. Until new data arrives or the list renders again,
 * the block stays and its countdown reads as ended.
 */
export function FlashSaleProducts({ data }: BlockProps) {
  // The next sale has another end.
  useWhenDue(data.endTimeToMarket, loadContent)
  // An entry with a mediaPath plays its animation, with the still picture as its default source;
  // others show the picture whole. The price is compared with undefined so that a price of 0 is
  // still shown. Products share one row in equal widths and do not wrap.
  return (
    <View style={styles.card}>
      <View style={styles.saleHead}>
        <Text accessibilityRole="header" style={styles.title}>
          {data.title}
        </Text>
        <View>
          <CountDown end={data.endTimeToMarket ?? 0} />
        </View>
      </View>
      <View style={styles.sale}>
        {entriesOf(data).map(({ title, pic, mediaPath, link, tag, price }) => (
          <LinkArea key={pic + title} link={link} label={title ?? ''} style={styles.saleProduct}>
            <View style={styles.salePicture}>
              {mediaPath ? (
                <AnimationView loop mediaPath={mediaPath} defaultSource={pic} height={176} />
              ) : (
                <Dish pic={pic} />
              )}
              {Boolean(tag) && <Text style={styles.tag}>{tag}</Text>}
            </View>
            <Text numberOfLines={1} style={styles.saleTitle}>
              {title}
            </Text>
            {price !== undefined && <Text style={styles.price}>¥{yuan(price)}</Text>}
          </LinkArea>
        ))}
      </View>
    </View>
  )
}

/**
 * Two rows of four. It belongs together with the row limit of 2 in WelfareActivity and the 25%
 * width of an activity; change one and the others must follow.
 */
const perPage = 8

/** Two rows of four; more of them lie on further pages. */
export function WelfareActivity({ data }: BlockProps) {
  // The carousel reports its page here, and the same number goes back to it and lights the
  // matching dot.
  const [current, setCurrent] = useState(0)
  const entries = entriesOf(data)
  // Ten entries make two pages, entries 0 to 7 and then 8 and 9. No entries make no pages.
  const pages = Array.from({ length: Math.ceil(entries.length / perPage) }, (_, page) => ({
    key: String(page),
    content: <WelfarePage entries={entries.slice(page * perPage, (page + 1) * perPage)} />,
  }))
  // Rounded up and held at 2: three entries need 1 row, five need 2, and twenty still 2, as the
  // rest lie on other pages. The carousel's height comes from this, so a last page with fewer
  // entries does not make the card shrink.
  const rows = Math.min(2, Math.ceil(entries.length / 4))
  // A single page is drawn directly and takes its natural height, without carousel or dots. With
  // no entries pages[0] is undefined and just the card and its title remain.
  return (
    <View style={styles.card}>
      {Boolean(data.title) && (
        <Text accessibilityRole="header" style={[styles.title, styles.cardTitle]}>
          {data.title}
        </Text>
      )}
      {pages.length > 1 ? (
        <>
          <View style={{ height: rows * ypx(78) }}>
            <Carousel pages={pages} current={current} onChange={setCurrent} />
          </View>
          <View style={styles.dots}>
            {pages.map(({ key }, page) => (
              <View key={key} style={[styles.dot, page === current && styles.currentDot]} />
            ))}
          </View>
        </>
      ) : (
        pages[0]?.content
      )}
    </View>
  )
}

/**
 * Has no rows of its own: four entries at a quarter of the width fill a line and the fifth wraps.
 * It expects at most one page of entries, already cut by the caller.
 */
function WelfarePage({ entries }: { entries: FeedEntry[] }) {
  return (
    <View style={styles.welfare}>
      {entries.map(({ title, pic, link }) => (
        <LinkArea key={pic + title} link={link} label={title ?? ''} style={styles.activity}>
          <NetworkImage src={pic} needDefaultImage={false} style={styles.activityIcon} />
          <Text numberOfLines={1} style={styles.activityTitle}>
            {title}
          </Text>
        </LinkArea>
      ))}
    </View>
  )
}

/**
 * Where styles are combined in an array the later one wins, so currentDot widens a dot from 5 to
 * 16 and byDay replaces the alignment of countdown. byTime serves both the whole clock and each of
 * its parts.
 */
const styles = StyleSheet.create({
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: ypx(48),
    paddingHorizontal: ypx(16),
  },
  title: { fontSize: ypx(16), fontWeight: '600', color: colors.text },
  subtitle: { flexShrink: 1, marginLeft: ypx(12), fontSize: ypx(12), color: colors.textFaint },
  picture: { overflow: 'hidden', borderRadius: ypx(8) },
  banner: { width: '100%', height: ypx(144), borderRadius: 0 },
  shortRow: { flexDirection: 'row', justifyContent: 'space-evenly', height: ypx(94) },
  short: { width: ypx(163), height: ypx(94) },
  long: { alignSelf: 'center', width: ypx(343), height: ypx(78) },
  shelf: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: ypx(10) },
  product: {
    width: ypx(162.5),
    height: ypx(127.5),
    overflow: 'hidden',
    borderRadius: ypx(8),
    backgroundColor: colors.surface,
  },
  productPicture: { height: ypx(127.5 - 34) },
  caption: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: ypx(34),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: ypx(8),
    backgroundColor: 'rgba(255, 255, 255, 0.92)',
  },
  captionText: { fontSize: ypx(13), color: colors.text },

  card: {
    marginHorizontal: ypx(12),
    padding: ypx(12),
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  cardTitle: { marginBottom: ypx(10) },
  saleHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  countdown: { flexDirection: 'row', alignItems: 'center', minWidth: ypx(90), height: ypx(25) },
  byDay: { width: ypx(90), justifyContent: 'space-between' },
  byTime: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' },
  days: { fontSize: ypx(12), color: colors.brand },
  strong: { fontWeight: '700' },
  digits: {
    minWidth: ypx(20),
    height: ypx(24),
    paddingHorizontal: ypx(3),
    borderRadius: ypx(4),
    lineHeight: ypx(24),
    textAlign: 'center',
    fontSize: ypx(12),
    fontVariant: ['tabular-nums'],
    fontWeight: '600',
    color: colors.surface,
    backgroundColor: colors.brand,
  },
  separator: { width: ypx(10), textAlign: 'center', fontSize: ypx(12), color: colors.brand },
  sale: { flexDirection: 'row', gap: ypx(10), marginTop: ypx(10) },
  saleProduct: { flex: 1 },
  salePicture: { height: ypx(88), alignItems: 'center', overflow: 'hidden', borderRadius: ypx(8) },
  tag: {
    position: 'absolute',
    top: 0,
    left: 0,
    paddingHorizontal: ypx(6),
    borderBottomRightRadius: ypx(8),
    lineHeight: ypx(17),
    fontSize: ypx(10),
    color: colors.surface,
    backgroundColor: colors.brand,
  },
  saleTitle: { marginTop: ypx(6), fontSize: ypx(12), color: colors.text },
  price: { marginTop: ypx(2), fontSize: ypx(14), fontWeight: '600', color: colors.brand },

  welfare: { flexDirection: 'row', flexWrap: 'wrap', rowGap: ypx(12) },
  activity: { width: '25%', alignItems: 'center' },
  activityIcon: { width: ypx(40), height: ypx(40) },
  activityTitle: { marginTop: ypx(6), fontSize: ypx(12), color: colors.textSoft },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: ypx(4), marginTop: ypx(10) },
  dot: { width: ypx(5), height: ypx(5), borderRadius: ypx(3), backgroundColor: '#ddd' },
  currentDot: { width: ypx(16), backgroundColor: colors.brand },
})
