/*
 * Draws the two layouts with a picture on top: one that is ticked, and one that is counted with a
 * stepper. Both build on Frame and Title and hand the full props down, so each mark decides by
 * itself whether to appear. colorsOf supplies the border and title colours, which keeps the two in
 * step.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { QVRadio } from '@/qv/common-components/common/QVRadio'
import { ThemeColorManager } from '@/qv/common-components/common/ThemeColorManager'
import cardTag from './cardTag.svg'
import { CornerTag, LabelBelow, SoldOutVeil, Stepper, Supplement } from './marks'
import { SelectorTitleLine } from './SelectorTitleLine'
import { colorsOf, type SelectorProps } from './selectorProps'

/**
 * Children and the corner tag sit outside the inner box because that box clips its content, and
 * both reach over the edge. They also come after the veil, so a sold-out option does not cover
 * them.
 */
function Frame({ children, ...props }: SelectorProps & { children?: ReactNode }) {
  return (
    <View style={styles.frame}>
      <View style={[styles.box, { borderColor: colorsOf(props).borderColor }]}>
        <QVNetImage
          src={props.src}
          defaultSource={props.defaultImg}
          mode="aspectFit"
          style={styles.picture}
        />
      </View>
      {props.soldout && <SoldOutVeil />}
      {children}
      <CornerTag {...props} />
    </View>
  )
}

function Title(props: SelectorProps) {
  return (
    <SelectorTitleLine
      title={props.title}
      hotLevel={props.hotLevel}
      showAttrIcon={props.showAttrIcon}
      text_styles={{ color: colorsOf(props).color }}
    />
  )
}

/**
 * The tick is left out for a fixed part and for a sold-out or disabled option. This holds for a
 * sold-out one that can still be tapped for a reminder as well.
 */
export function ImageSelector(props: SelectorProps) {
  const primary = ThemeColorManager.getPrimaryColor()
  return (
    <>
      <Frame {...props}>
        {!(props.is_contain || props.soldout || props.disabled) && (
          <QVRadio
            isSelected={props.isSelected}
            iconSize={30}
            colorStyle={{ selectedColor: primary, selectedBorderColor: primary }}
            radioStyle={styles.radio}
          />
        )}
      </Frame>
      <View style={styles.title}>
        <Title {...props} />
      </View>
      <Supplement {...props} />
      <LabelBelow {...props} />
    </>
  )
}

/**
 * Has no tick and no label below. Here showVip works as a mere switch for the card picture beside
 * the title, and its text is not shown.
 */
export function CountSelector(props: SelectorProps) {
  return (
    <>
      <Frame {...props} />
      <Stepper {...props} />
      <View style={[styles.title, styles.underStepper]}>
        <Title {...props} />
        {Boolean(props.showVip) && (
          <NetworkImage src={cardTag} needDefaultImage={false} style={styles.card} />
        )}
      </View>
      <Supplement {...props} />
    </>
  )
}

/**
 * The box is 4 units smaller than the frame each way, so it stands 2 in from each side. The card
 * is 48 wide at right -60, which leaves a gap of 12 after the title.
 */
const styles = StyleSheet.create({
  frame: { width: rpx(160), height: rpx(124), alignItems: 'center', justifyContent: 'center' },
  box: {
    width: rpx(156),
    height: rpx(120),
    borderWidth: rpx(4),
    borderRadius: rpx(8),
    overflow: 'hidden',
    backgroundColor: colors.surface,
  },
  picture: { width: '100%', height: '100%', borderRadius: rpx(4) },
  radio: { position: 'absolute', right: rpx(-12), bottom: rpx(-12) },
  title: { maxWidth: rpx(160), marginTop: rpx(8) },
  underStepper: { marginTop: rpx(6) },
  card: { position: 'absolute', right: rpx(-60), bottom: rpx(2), width: rpx(48), height: rpx(48) },
})
