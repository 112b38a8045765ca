/*
 * Draws the second page from its stored record: the member and the days together at the top and,
 * for members with orders, the number of orders at the bottom right. Without a record nothing is
 * drawn.
 */
import { StyleSheet, View } from 'react-native'
import { shallowEqual } from '@/common/base-core/hooks/shallowEqual'
import { getArea, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { dishPlaces } from '@/qv/tenYears/dishPlaces'
import { selectPageData } from '@/qv/tenYears/state'
import { MemberBlock } from './MemberBlock'
import { PageArrowButton } from './PageArrowButton'
import { ReportPage } from './ReportPage'
import { StoryText } from './StoryText'

/** How long the member has been with the brand. */
export function CompanionPage() {
  const page = useAppSelector((state) => selectPageData(state, 'page2'), shallowEqual)
  if (!page) return null
  // The lines are drawn through Object.entries, so their order on the screen is the order in which
  // line1 to line4 were written into the object.
  const { leftTop, rightBottom } = page.content
  // The dishes come with the order text; a member without orders gets neither.
  return (
    <ReportPage backgroundImage={page.ui.backgroundImage} places={rightBottom ? dishPlaces.companion : []}>
      <View style={styles.leftTop}>
        <MemberBlock />
        <View>
          {Object.entries(leftTop).map(([key, line]) => (
            <StoryText key={key} line={line} />
          ))}
        </View>
      </View>
      {rightBottom && (
        <View style={styles.rightBottom}>
          {Object.entries(rightBottom).map(([key, line]) => (
            <StoryText key={key} line={line} />
          ))}
        </View>
      )}
      <PageArrowButton buttonImage={page.ui.upArrowIcon} />
    </ReportPage>
  )
}

/**
 * The upper block is in the normal flow and pushed down by padding, while the lower one is
 * anchored to the bottom, so they do not shift each other.
 */
const styles = StyleSheet.create({
  leftTop: { paddingTop: getArea().top + ypx(56), paddingLeft: ypx(34), gap: ypx(16) },
  rightBottom: { position: 'absolute', right: ypx(34), bottom: ypx(110), alignItems: 'flex-end' },
})
