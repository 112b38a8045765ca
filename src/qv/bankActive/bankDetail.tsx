/*
 * Shows one bank activity, found by the id in the page's options. The id goes through
 * findActivity, which tries the content loaded last, then the customer's own city, then the
 * content for all cities; useAnswer turns that promise into a value, a state and a retry. A found
 * activity is drawn as a title card and a run of sections. Otherwise the state decides between
 * loading, an error with retry, and an empty note.
 */
import { useCallback } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Loading } from '@/common/base-components/Loading'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useAnswer } from '@/common/base-core/hooks/useAnswer'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { getCacheCity } from '@/common/base-core/utilities/location'
import { NetworkError } from '@/common/marketing/NetworkError'
import { NoContent } from '@/common/marketing/NoContent'
import { usePage } from '@/platform/navigation/PageContext'
import { phaseOf } from './activityTimes'
import { findActivity } from './bankContent'
import type { BankActivity } from './wire'

/**
 * The order here is the order on the page. The optional third entry names the field with a picture
 * to stand below the text. The field is also the React key, so each may appear once.
 */
const sections: [title: string, field: keyof BankActivity, picture?: keyof BankActivity][] = [
  ['活动渠道', 'channel'],
  ['使用方式', 'payment'],
  ['活动内容', 'content', 'activityPic'],
  ['活动城市', 'cityName'],
  ['活动时间', 'activityTime'],
  ['活动细则', 'activityDetail', 'activityDetailPic'],
]

/**
 * Passed as a function so that the cached city is read only when the content loaded last does not
 * have the activity. Without a cached city it gives undefined, and the content for all cities is
 * taken.
 */
const ownCity = async () => (await getCacheCity())?.cityCode

export default function BankDetailPage() {
  const { activityId } = usePage<{ activityId?: string }>()?.options ?? {}
  // useCallback keeps the function the same between renders until the id changes. A missing id
  // resolves to undefined without any request, the same answer as for an id that no list contains.
  const {
    state,
    value: activity,
    retry,
  } = useAnswer(
    useCallback(async () => (activityId ? findActivity(activityId, ownCity) : undefined), [activityId]),
  )
  // The value is tested before the state, so an activity at hand is shown whatever the state. For
  // the pictures, the fallback to an empty string matters: String(undefined) would give the word
  // "undefined" as an address.
  return (
    <BasePage title="活动详情" disableScroll backgroundColor="#f5f5f5">
      {activity ? (
        <ScrollView style={styles.page} contentContainerStyle={styles.content}>
          <Title activity={activity} />
          {sections.map(([title, field, picture]) => (
            <Section
              key={field}
              title={title}
              text={activity[field]}
              picture={picture && String(activity[picture] ?? '')}
            />
          ))}
        </ScrollView>
      ) : (
        <View style={styles.page}>
          {state === 'waiting' && <Loading />}
          {state === 'failed' && <NetworkError refreshFun={retry} />}
          {state === 'there' && <NoContent emptyDes="没有找到这个活动，可能已经下线了" />}
        </View>
      )}
    </BasePage>
  )
}

/**
 * The phase is worked out at render time and does not move on by itself while the page stays open.
 */
function Title({ activity }: { activity: BankActivity }) {
  const { bankLogo, bankName, title } = activity
  return (
    <View style={[styles.section, styles.head]}>
      <NetworkImage src={bankLogo} style={styles.logo} />
      <View style={styles.words}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        <Text style={styles.text}>{`${bankName} · ${phaseOf(activity)}`}</Text>
      </View>
    </View>
  )
}

/**
 * Draws nothing when both text and picture are missing, so that a sparse activity leaves no empty
 * cards. The double negations keep an empty string from becoming a bare child of a View, which
 * React Native does not allow.
 */
function Section({ title, text, picture }: { title: string; text?: string | number; picture?: string }) {
  if (!text && !picture) return null
  return (
    <View style={styles.section}>
      <Text style={styles.sectionTitle}>{title}</Text>
      {!!text && <Text style={styles.text}>{text}</Text>}
      {!!picture && (
        <NetworkImage src={picture} mode="widthFix" needDefaultImage={false} style={styles.picture} />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { paddingBottom: rpx(80) },
  section: {
    marginTop: rpx(20),
    marginHorizontal: rpx(25),
    padding: rpx(28),
    borderRadius: rpx(16),
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', alignItems: 'center' },
  logo: { width: rpx(96), height: rpx(96), borderRadius: rpx(48) },
  words: { flex: 1, marginLeft: rpx(20) },
  title: { marginBottom: rpx(6), fontSize: rpx(32), fontWeight: '600', color: colors.text },
  sectionTitle: { marginBottom: rpx(12), fontSize: rpx(28), fontWeight: '600', color: colors.text },
  text: { fontSize: rpx(26), lineHeight: rpx(42), color: colors.textSoft },
  picture: { width: '100%', marginTop: rpx(16) },
})
