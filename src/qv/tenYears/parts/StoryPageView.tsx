/*
 * Shows one of three story pages from its record in the store: the ground, the member, the lines
 * of text and an arrow. The name picks the record and also two differences in the layout: page 4
 * alone passes places for the dishes, and page 5 alone does not ask for the small member block.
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

/** The member's store, the preferences, or the paid card. */
export function StoryPageView({ name }: { name: 'page3' | 'page4' | 'page5' }) {
  const page = useAppSelector((state) => selectPageData(state, name), shallowEqual)
  // A page has no record until one is set, and again after `clearPageData`; it then draws nothing.
  if (!page) return null
  return (
    <ReportPage
      backgroundImage={page.ui.backgroundImage}
      places={name === 'page4' ? dishPlaces.favourite : undefined}
    >
      <View style={styles.content}>
        <MemberBlock small={name !== 'page5'} />
        {page.lines.map((line, index) => (
          <StoryText key={index} line={line} />
        ))}
      </View>
      <PageArrowButton buttonImage={page.ui.upArrowIcon} />
    </ReportPage>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: getArea().top + ypx(56), paddingHorizontal: ypx(34), gap: ypx(6) },
})
