import { useEffect, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { getArea, ypx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { trackAi, trackReportPage } from '@/qv/aiComponents/aiTracker'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import type { AiReport } from '@/qv/orderDetails/model/view'
import { AIInspectionReport } from './AIInspectionReport'
import { Timeline, TimelineItem } from './Timeline'

interface AIReportSheetProps {
  reports: AiReport[]
  initIndex: number
  onClose(): void
}

/** Slides up as soon as it is mounted. */
export default function AIReportSheet({ reports, initIndex, onClose }: AIReportSheetProps) {
  const layer = useRef<SlideUpLayerHandle>(null)
  const [isorclick, setIsorclick] = useState(false)
  useEffect(() => {
    layer.current?.openAction()
    return trackReportPage()
  }, [])

  function close() {
    trackAi('ai_aireport_close_click')
    layer.current?.closeAction()
  }
  return (
    <SlideUpLayer ref={layer} onClose={onClose}>
      <View style={[styles.panel, { height: getArea().height * 0.86 }]}>
        <View style={styles.bar}>
          <Text role="heading" style={styles.title}>
            AI质检报告
          </Text>
          <Pressable role="button" aria-label="关闭" onPress={close} style={styles.close}>
            <QVIcon type="close" size={64} color={colors.textSoft} />
          </Pressable>
        </View>
        <View style={styles.content}>
          <Timeline initIndex={initIndex}>
            {reports.map((report, index) => (
              <TimelineItem
                key={`${report.sequnceID}/${index}`}
                index={index}
                data={report}
                isorclick={isorclick}
              >
                <AIInspectionReport data={report} onIsorclick={setIsorclick} />
              </TimelineItem>
            ))}
          </Timeline>
        </View>
      </View>
    </SlideUpLayer>
  )
}

const styles = StyleSheet.create({
  panel: {
    width: ypx(375),
    borderTopLeftRadius: ypx(24),
    borderTopRightRadius: ypx(24),
    backgroundColor: colors.surface,
    boxShadow: '0 -1px 5px rgba(0, 0, 0, 0.1)',
  },
  bar: { height: ypx(50), alignItems: 'center', justifyContent: 'center' },
  title: { color: '#000000', fontSize: ypx(18), fontWeight: '700' },
  close: { position: 'absolute', top: ypx(9), left: ypx(20) },
  content: { flex: 1, marginTop: ypx(10), marginBottom: ypx(15) },
})
