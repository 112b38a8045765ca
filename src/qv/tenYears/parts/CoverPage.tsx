/*
 * Draws the cover with the button that opens the report and a second one for changing the account.
 * Both actions belong to the parent and arrive as callbacks.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { screen, ypx } from '@/common/base-core/metrics'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { ReportPage } from './ReportPage'
import { reportBrown } from './reportBrown'

interface CoverPageProps {
  onNext: () => void
  onChangeMember: () => unknown
}

export function CoverPage({ onNext, onChangeMember }: CoverPageProps) {
  // Undefined until the artwork is in the store. The button keeps its fixed size and label
  // meanwhile, so it can be pressed without its picture.
  const art = useAppSelector((state) => state.qv_tenYears.cmsData?.pic1)
  return (
    <ReportPage backgroundImage={art?.bg}>
      <View style={styles.place}>
        <Text style={styles.tip}>点餐数据截至2025年12月31日</Text>
        <Pressable role="button" aria-label="开启我的十年" onPress={onNext} style={styles.button}>
          <NetworkImage src={art?.btn} needDefaultImage={false} style={styles.button} />
        </Pressable>
        <Pressable role="button" onPress={onChangeMember} style={styles.other}>
          <Text style={styles.tip}>不是你？换个账号</Text>
        </Pressable>
      </View>
    </ReportPage>
  )
}

/**
 * Both heights are used in the position as well as in the styles, so they must stay shared. The
 * limit applies to the top edge of the button, and the tip's height is then subtracted because the
 * tip stands above it. If ypx left numbers unchanged, a screen of 667 without a bottom holder
 * would give min(675, 567) - 24 = 543.
 */
const buttonHeight = ypx(60)
const tipHeight = ypx(24)

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    // A short phone still shows all of the buttons.
    top:
      Math.min(ypx(675), screen.height - screen.iphoneXBottomHolderHeight - buttonHeight - ypx(40)) -
      tipHeight,
    left: 0,
    right: 0,
    alignItems: 'center',
  },
  tip: { height: tipHeight, fontSize: ypx(10), fontWeight: '700', color: reportBrown },
  other: { marginTop: ypx(8), paddingHorizontal: ypx(16) },
  button: { width: ypx(215), height: buttonHeight },
})
