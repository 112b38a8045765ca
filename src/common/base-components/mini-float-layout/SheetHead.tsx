/*
 * Picks the head for the layout that SheetLayer has worked out: the roomy FloatLayoutHead for
 * "big", a low bar for "default", nothing for any other. A head with nothing to show is left out
 * too.
 */
import { StyleSheet, Text, View } from 'react-native'
import { ThrottleButton } from '@/common/base-components/buttons'
import { X } from '@/common/base-components/icons'
import { rpx } from '@/common/base-core/metrics'
import { FloatLayoutHead } from './FloatLayoutHead'
import type { FloatLayoutProps } from './FloatLayoutSheet'

interface SheetHeadProps extends FloatLayoutProps {
  layout: string
  /**
   * Takes the place of the owner's callback in FloatLayoutProps: SheetLayer passes its own close,
   * which starts the slide and calls the owner itself.
   */
  onClose: (event: unknown) => void
}

export function SheetHead({ layout, onClose, ...sheet }: SheetHeadProps) {
  const { title, subTitle, hasCloseIcon = true, headerStyle, headerTextStyle } = sheet
  if (layout === 'big' && (title || subTitle || hasCloseIcon)) {
    return (
      <FloatLayoutHead
        title={title}
        subTitle={subTitle}
        onClose={hasCloseIcon && onClose}
        style={headerStyle}
        titleTextStyle={headerTextStyle}
        subTitleTextStyle={sheet.headerSubTitleTextStyle}
        {...sheet.headerProps}
      >
        {sheet.renderHeaderChildren}
      </FloatLayoutHead>
    )
  }
  // A subtitle alone does not bring up the bar, which has no place for it.
  if (layout !== 'default' || !(title || hasCloseIcon)) return null
  return (
    <View style={[styles.bar, headerStyle]}>
      <Text style={[styles.title, headerTextStyle]} numberOfLines={1}>
        {title}
      </Text>
      {hasCloseIcon && (
        <ThrottleButton accessibilityLabel="关闭" style={styles.close} onClick={onClose}>
          <X size={24} color="#333" />
        </ThrottleButton>
      )}
    </View>
  )
}

/**
 * The bar's side padding keeps the title clear of the close button: a cross of 2 * 24 with 22 and
 * 10 beside it makes 80.
 */
const styles = StyleSheet.create({
  bar: {
    height: rpx(72),
    paddingHorizontal: rpx(80),
    justifyContent: 'center',
    backgroundColor: '#f7f7f7',
  },
  title: { textAlign: 'center', fontSize: rpx(32), fontWeight: 'bold', color: '#333333' },
  // As high as the bar, so that a thumb finds it.
  close: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    justifyContent: 'center',
    paddingLeft: rpx(22),
    paddingRight: rpx(10),
  },
})
