/*
 * Shows the coupon page from the record `page6`, and nothing while that record is missing or not
 * visible. The record supplies both pictures, the ground and the one near the lower edge; the
 * latter lies in a plain view and takes no press. The tracker's view around them gets the same
 * `PAGE6` configuration that the pager sends as a page load.
 */
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { shallowEqual } from '@/common/base-core/hooks/shallowEqual'
import { ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import ExView from '@/qv/common-components/common/tracker/ExView'
import { selectPageData } from '@/qv/tenYears/state'
import { EX_CONFIG, ex } from '@/qv/tenYears/tracking'
import { ReportPage } from './ReportPage'

/** The coupon that the report has sent; its picture says what it is. */
export function TenYearsPage6() {
  const page = useAppSelector((state) => selectPageData(state, 'page6'), shallowEqual)
  if (!page?.ui.visible) return null
  return (
    <ExView expInfo={ex.getInfo(EX_CONFIG.PAGE6)} style={styles.page}>
      <ReportPage backgroundImage={page.ui.backgroundImage}>
        <View style={styles.place}>
          <NetworkImage
            src={page.ui.buttonImage}
            needDefaultImage={false}
            accessibilityLabel="优惠券已放入卡包"
            style={styles.button}
          />
        </View>
      </ReportPage>
    </ExView>
  )
}

/**
 * `page` hands the full height on to `ReportPage`, which fills its parent and would otherwise have
 * none to fill.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  place: { position: 'absolute', bottom: ypx(50), left: 0, right: 0, alignItems: 'center' },
  button: { width: ypx(148), height: ypx(38) },
})
