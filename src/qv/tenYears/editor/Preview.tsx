/*
 * Draws one report page or the poster from the assembled state in the store, or a short note in
 * its place. The checks depend on their order: the poster is tried first, then numbers outside 2
 * to 7 are turned away, and then data that is not assembled yet. Only after that may the number be
 * used to look up a page record.
 */
import { StyleSheet, Text, View } from 'react-native'
import { screen, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import type { PageKey } from '@/qv/tenYears/pageData/records'
import { PageByNumber } from '@/qv/tenYears/parts/PageByNumber'
import { TenYearsPoster } from '@/qv/tenYears/parts/TenYearsPoster'

const Note = ({ text }: { text: string }) => <Text style={styles.note}>{text}</Text>

/** One page of the report, or the poster, as the made-up member would see it. */
export function Preview({ page, showPoster }: { page: number; showPoster: boolean }) {
  const { isDataAssembled, pageData, userData, cmsData } = useAppSelector((state) => state.qv_tenYears)
  if (page === 7 && showPoster)
    return (
      <View style={styles.page}>
        <TenYearsPoster pageData={pageData.page7} userData={userData} cmsData={cmsData} />
      </View>
    )
  if (page < 2 || page > 7) return <Note text="请选择要显示的页面" />
  if (!isDataAssembled) return <Note text="数据未组装，请先触发数据处理" />
  // A page that the report would skip is still drawn, under a note. The optional chain lets a null
  // record, left by a failed build, count as not visible.
  return (
    <>
      {!pageData[`page${page}` as PageKey]?.ui.visible && <Note text="当前页面在正常流程中不可见" />}
      <View style={styles.page}>
        <PageByNumber page={page} />
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  note: { padding: ypx(16), textAlign: 'center', fontSize: ypx(13), color: colors.textFaint },
  page: { height: screen.height, marginHorizontal: ypx(-12) },
})
