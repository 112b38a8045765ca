import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Arrow } from '@/common/base-components/icons'
import { BasePage } from '@/common/base-components/page/BasePage'
import { useLightStatusBar } from '@/common/base-core/hooks/useLightStatusBar'
import { getArea, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { loadBill } from './billService'
import { closeBillShare } from './openBillShare'
import { BillSwiper } from './parts/BillSwiper'
import { OpeningLayer } from './parts/OpeningLayer'
import { getReCheck, setReCheck } from './reCheck'

const whole = [0, 1, 2, 3, 4]
/** For somebody who was not there that year. */
const short = [0, 4]

/** A member's year with the brand, page by page. */
export default function AnnualBillPage() {
  const record = useMemberRecord(loadBill)
  useLightStatusBar(record.value !== undefined)
  const [isOpened, setOpened] = useState<boolean>()
  useEffect(() => {
    getReCheck().then((value) => setOpened(value === 1))
    return closeBillShare
  }, [])

  function open() {
    setOpened(true)
    // When it cannot be kept, the layer shows once more next time.
    setReCheck().catch(() => undefined)
  }

  return (
    <BasePage showCustomHeader disableScroll backgroundColor={colors.page}>
      <View style={[styles.page, !record.value && { paddingTop: getArea().top + ypx(44) }]}>
        <MemberContent record={record}>
          {({ billData }) => (
            <>
              <BillSwiper itemList={billData ? whole : short} />
              {isOpened === false && <OpeningLayer onOpen={open} />}
            </>
          )}
        </MemberContent>
      </View>
      <Pressable
        role="button"
        aria-label="返回"
        onPress={() => nav.navigateBack()}
        style={[styles.back, { top: getArea().top + ypx(12) }]}
      >
        <Arrow size={ypx(20)} color={record.value ? '#fff' : colors.text} accessibilityLabel="" />
      </Pressable>
    </BasePage>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: { position: 'absolute', left: ypx(14) },
})
