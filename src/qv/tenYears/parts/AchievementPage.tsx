/*
 * Draws the seventh page from its stored record: the member, a column of general statistics, the
 * praise and the title. Which texts and pictures appear was settled when the record was built; the
 * component just decides positions. Title and praise take their colour from the same function, so
 * they agree.
 */
import { StyleSheet, Text, View } from 'react-native'
import { shallowEqual } from '@/common/base-core/hooks/shallowEqual'
import { getArea, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { dishPlaces } from '@/qv/tenYears/dishPlaces'
import { getTitleHighlightColor } from '@/qv/tenYears/pageData/achievementContent'
import { selectPageData } from '@/qv/tenYears/state'
import { AchievementContent } from './AchievementContent'
import { MemberBlock } from './MemberBlock'
import { PageArrowButton } from './PageArrowButton'
import { ReportPage } from './ReportPage'
import { texts } from './textStyles'

/** The title that the member has earned. */
export function AchievementPage() {
  // shallowEqual avoids a new render when the selected record is a different object with the same
  // fields.
  const page = useAppSelector((state) => selectPageData(state, 'page7'), shallowEqual)
  if (!page) return null
  // Statistics whose highlight is empty are skipped below, so the column closes up. The Boolean
  // around the test matters in React Native, where a bare empty text or 0 must not be rendered
  // outside a Text.
  const { baseInfo, mainContent } = page.content
  const { achievementTitle } = mainContent
  // The type is tested first because showRank is read just for store visits. With a rank the block
  // starts at 90 below top instead of 120, which gives it more height.
  const hasRank = mainContent.type === 'store_visit' && mainContent.showRank
  return (
    <ReportPage backgroundImage={page.ui.backgroundImage} places={dishPlaces.earned}>
      <View style={styles.head}>
        <MemberBlock small />
      </View>
      {baseInfo && (
        <View style={styles.baseInfo}>
          {Object.entries(baseInfo).map(
            ([key, { highlight }]) =>
              Boolean(highlight) && (
                <Text key={key} numberOfLines={1} style={texts.baseInfo}>
                  {highlight}
                </Text>
              ),
          )}
        </View>
      )}
      <View style={[styles.main, hasRank && styles.higher]}>
        <AchievementContent mainContent={mainContent} />
        {achievementTitle && (
          <Text
            accessibilityRole="header"
            style={[
              styles.title,
              mainContent.type === 'default' && styles.inGap,
              { color: getTitleHighlightColor(achievementTitle) },
            ]}
          >
            {achievementTitle}
          </Text>
        )}
      </View>
      <PageArrowButton buttonImage={page.ui.buttonImage} />
    </ReportPage>
  )
}

/**
 * Computed once when the module loads and shared by the styles below, so the blocks move together
 * with the safe area.
 */
const top = getArea().top + ypx(44)

const styles = StyleSheet.create({
  head: { position: 'absolute', top, left: ypx(24) },
  baseInfo: { position: 'absolute', top: top + ypx(8), right: ypx(20), alignItems: 'flex-end' },
  main: { position: 'absolute', top: top + ypx(120), left: ypx(75), right: ypx(20) },
  higher: { top: top + ypx(90) },
  title: { marginTop: ypx(8), fontSize: ypx(40), lineHeight: ypx(52), fontWeight: '800' },
  // Between the second line and the last, which leave room for it.
  inGap: { position: 'absolute', top: ypx(61), marginTop: 0 },
})
