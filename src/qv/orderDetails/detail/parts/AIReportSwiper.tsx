import { StyleSheet, Text, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { PizzaPhoto, QualityStamp, ReportButton } from '@/qv/aiComponents/ReportParts'
import { QVSwiper } from '@/qv/common-components/common/swiper/QVSwiper'
import type { AiReport } from '@/qv/orderDetails/model/view'
import { orderStatusTracker, trackClick } from '@/qv/orderDetails/tracking'

interface AIReportSwiperProps {
  data: AiReport[]
  title: string
  onShowAIReportView(index: number): void
}

/** The inspected pizzas, one to a slide. */
export function AIReportSwiper({ data, title, onShowAIReportView }: AIReportSwiperProps) {
  return (
    <QVSwiper
      key={data.length}
      circular
      dataArr={data}
      swiperStyle={styles.swiper}
      renderSwiperItem={(item, index) => (
        <AIReportSwiperItem item={item} title={title} onShowAIReportView={() => onShowAIReportView(index)} />
      )}
      renderPagination={(index, total) => total > 1 && <Dots index={index} total={total} />}
    />
  )
}

const Dots = ({ index, total }: { index: number; total: number }) => (
  <View style={styles.dots}>
    {Array.from({ length: total }, (_, place) => (
      <View key={place} style={[styles.dot, place === index && styles.currentDot]} />
    ))}
  </View>
)

export const AICardTitle = ({ title }: { title: string }) => <Text style={styles.title}>{title}</Text>

interface ItemProps {
  item: AiReport
  title: string
  onShowAIReportView(): void
}

function AIReportSwiperItem({ item, title, onShowAIReportView }: ItemProps) {
  function showReport() {
    orderStatusTracker.onEvent('orderdetails_viewreport_click')
    trackClick('orderdetails_viewreport')
    onShowAIReportView()
  }
  return (
    <View style={styles.slide}>
      <AICardTitle title={title} />
      <View style={styles.row}>
        <PizzaPhoto url={item.photoUrl} style={styles.photo} />
        <View style={styles.texts}>
          <View>
            <Text numberOfLines={1} style={styles.name}>
              {item.productName}
            </Text>
            <Text style={styles.comment}>“{item.aiComment.slice(0, 20)}”</Text>
          </View>
          <ReportButton onPress={showReport} />
        </View>
      </View>
      <QualityStamp style={styles.stamp} />
    </View>
  )
}

const styles = StyleSheet.create({
  swiper: { height: ypx(190) },
  slide: { height: ypx(190), paddingHorizontal: ypx(16) },
  title: {
    marginBottom: ypx(4),
    color: '#111111',
    fontSize: ypx(14),
    lineHeight: ypx(52),
    fontWeight: '500',
  },
  row: { flexDirection: 'row' },
  photo: { width: ypx(114), height: ypx(114), borderRadius: ypx(8), overflow: 'hidden' },
  texts: { flex: 1, justifyContent: 'space-between', marginLeft: ypx(12), paddingVertical: ypx(4) },
  name: { color: '#111111', fontSize: ypx(12), fontWeight: '500' },
  comment: { marginTop: ypx(6), color: '#333333', fontSize: ypx(12) },
  stamp: { right: ypx(16), bottom: ypx(10) },
  dots: { position: 'absolute', right: 13, bottom: ypx(7), flexDirection: 'row', pointerEvents: 'none' },
  dot: {
    width: ypx(6),
    height: ypx(6),
    marginHorizontal: ypx(3),
    borderRadius: ypx(3),
    backgroundColor: '#DBDBDB',
  },
  currentDot: { backgroundColor: colors.kitRed },
})
