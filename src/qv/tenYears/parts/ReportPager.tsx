/*
 * Turns the store's list of page numbers into a vertical carousel and sends a page load for the
 * page that is reached. `current` is an index into that list and not a page number, so drawing and
 * tracking both look the number up. The cover's button and the carousel move the same index.
 */
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { Carousel } from '@/qv/common-components/common/swiper/Carousel'
import { getModuleState } from '@/qv/tenYears/state'
import { EX_CONFIG, ex, getPage7TrackingConfig, getPage8TrackingConfig } from '@/qv/tenYears/tracking'
import { CoverPage } from './CoverPage'
import { PageByNumber } from './PageByNumber'
import { SharePage } from './SharePage'

/**
 * The default covers an index without an entry, as in the empty list that the store starts with.
 */
function trackPage(page = 1) {
  const { pageData } = getModuleState()
  const type = pageData.page7?.type ?? 'default'
  if (page === 7) ex.sendPageLoad(getPage7TrackingConfig(type))
  else if (page === 8) ex.sendPageLoad(getPage8TrackingConfig(type))
  else ex.sendPageLoad(EX_CONFIG[`PAGE${page as 1 | 2 | 3 | 4 | 5 | 6}`])
}

/** The pages of the report, one below the other. */
export function ReportPager({ onChangeMember }: { onChangeMember: () => unknown }) {
  const numbers = useAppSelector((state) => state.qv_tenYears.visiblePages)
  const [current, setCurrent] = useState(0)
  // A new list runs this again too, since the same index may then stand for another page.
  useEffect(() => trackPage(numbers[current]), [numbers, current])
  useEffect(
    () => ex.sendExposeEvent({ ...EX_CONFIG.USER_LEVEL, ext: { level: getModuleState().userLevel.level } }),
    [],
  )

  // With the list [1, 2, 7, 8] the poster has index 3, so it is mounted once `current` is 2 and
  // unmounted when the member goes back to 1.
  function draw(page: number, index: number) {
    if (page === 1) return <CoverPage onNext={() => setCurrent(1)} onChangeMember={onChangeMember} />
    if (page < 8) return <PageByNumber page={page} />
    // The poster is drawn when the member is about to see it.
    return current >= index - 1 && <SharePage />
  }
  const pages = numbers.map((page, index) => ({ key: String(page), content: draw(page, index) }))
  return (
    <View style={styles.pager}>
      <Carousel vertical bounces={false} pages={pages} current={current} onChange={setCurrent} />
    </View>
  )
}

const styles = StyleSheet.create({ pager: { flex: 1, backgroundColor: colors.surface } })
