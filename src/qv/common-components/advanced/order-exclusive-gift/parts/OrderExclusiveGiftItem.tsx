/*
 * Lays out one gift as a stack: the coloured frame at the back, then picture, title and action,
 * and the revoked stamp on top. The column count picks one of three arrangements, which get the
 * same GiftItemAction as their child and differ just in where they put it. Presses reach onAction
 * through the button, or through a layer over the whole gift while it is pending. The two refs
 * hand the gift's box and its action to the caller.
 */
import type { ReactNode, Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import {
  type Columns,
  getGiftBgFrameAspectRatio,
  giftFrameAssetsOf,
  REVOKED_STAMP_LAYOUT,
} from '@/qv/common-components/advanced/order-exclusive-gift/giftLayoutRules'
import type { ShownGiftItem } from '@/qv/common-components/business/benefit/giftItem'
import GIFT_DEFAULT_IMAGE from '@/qv/common-components/business/benefit/img/gift.svg'
import { Stamp } from '@/qv/common-components/business/Stamp'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { GiftItemAction } from './GiftItemAction'
import { GiftItemFrame } from './GiftItemFrame'

interface OrderExclusiveGiftItemProps {
  item: ShownGiftItem
  /**
   * Goes into the element ids of both the gift and its action, so it must be unique on the page.
   */
  itemKey: string
  layoutCount: Columns
  onAction(): void
  onItemAnchorRef: Ref<View>
  /**
   * Gets no element when GiftItemAction draws nothing.
   */
  onActionAnchorRef: Ref<View>
}

/** One gift, laid out for the number of gifts that share the row. */
export function OrderExclusiveGiftItem(props: OrderExclusiveGiftItemProps) {
  const { item, itemKey, layoutCount: columns, onAction } = props
  // The three components live at module level, so their identity is stable and React keeps the
  // content mounted between renders; a change of columns mounts another one.
  const Content = { 1: SingleGift, 2: WideGift, 3: UprightGift }[columns]
  // The layout's top is where the stamp's centre belongs, so half the size is taken off as a
  // margin. For one column the centre is at 35% of 168, or 58.8, and the stamp's edge at 58.8 - 58
  // = 0.8.
  const stamp = REVOKED_STAMP_LAYOUT[columns]
  // A single gift has a fixed height and takes whatever width it gets, while the others derive
  // their height from their width. The pending layer comes after the content so that it lies above
  // it and catches the press anywhere on the gift. The revoked opacity is set on the box and
  // therefore fades the stamp too.
  return (
    <View
      ref={props.onItemAnchorRef}
      id={`qv-oeg-item-${itemKey}`}
      role="group"
      aria-label={item.title}
      style={[
        styles.box,
        columns === 1 ? styles.single : { aspectRatio: getGiftBgFrameAspectRatio(columns) },
        item.showRevokedStamp && styles.revoked,
      ]}
    >
      <GiftItemFrame theme={item.frameTheme} columns={columns} />
      <Content item={item}>
        <GiftItemAction
          ref={props.onActionAnchorRef}
          id={`qv-oeg-item-action-${itemKey}`}
          item={item}
          columns={columns}
          onPress={onAction}
        />
      </Content>
      {item.actionType === 'pending' && (
        <Pressable
          role="button"
          aria-label={item.actionText}
          style={StyleSheet.absoluteFill}
          onPress={onAction}
        />
      )}
      {item.showRevokedStamp && (
        <Stamp
          text="已撤回"
          color={giftFrameAssetsOf(item.frameTheme).accentColor}
          size={stamp.size}
          style={{ top: stamp.top, right: 0, marginTop: -rpx(stamp.size / 2) }}
        />
      )}
    </View>
  )
}

interface ContentProps {
  item: ShownGiftItem
  /** The action. */
  children: ReactNode
}

/**
 * An empty image address counts as none and gives the default picture.
 */
const pictureOf = (item: ShownGiftItem) => item.image || GIFT_DEFAULT_IMAGE
/**
 * For titles that stand on the coloured foot. SingleGift's title stands on the light ground and
 * keeps a fixed dark colour.
 */
const titleInk = (item: ShownGiftItem) => ({ color: giftFrameAssetsOf(item.frameTheme).titleColor })

/**
 * Picture, title and action side by side, the action over the frame's coloured right end.
 */
function SingleGift({ item, children }: ContentProps) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.row]}>
      <QVNetImage src={pictureOf(item)} mode="aspectFill" style={[styles.picture, single.picture]} />
      <View style={single.middle}>
        <Text numberOfLines={2} style={[styles.title, single.title]}>
          {item.title}
        </Text>
      </View>
      <View style={single.action}>{children}</View>
    </View>
  )
}

/**
 * Title and action share the coloured right side, stacked and centred.
 */
function WideGift({ item, children }: ContentProps) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.row]}>
      <View style={wide.pictureBox}>
        <QVNetImage src={pictureOf(item)} mode="scaleToFill" style={[styles.picture, styles.square]} />
      </View>
      <View style={wide.foot}>
        <Text numberOfLines={2} style={[styles.title, wide.title, titleInk(item)]}>
          {item.title}
        </Text>
        {children}
      </View>
    </View>
  )
}

/**
 * The title zone takes the height that the action leaves: of the foot's 108, 90 remain after
 * padding, and a capsule of 36 with the gap of 4 leaves 50. Without an action the title is centred
 * in all 90.
 */
function UprightGift({ item, children }: ContentProps) {
  return (
    <View style={StyleSheet.absoluteFill}>
      <View style={upright.pictureBox}>
        <QVNetImage src={pictureOf(item)} mode="scaleToFill" style={[styles.picture, styles.square]} />
      </View>
      <View style={upright.foot}>
        <View style={upright.titleZone}>
          <Text numberOfLines={1} style={[styles.title, upright.title, titleInk(item)]}>
            {item.title}
          </Text>
        </View>
        {children}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  box: { borderRadius: rpx(16), overflow: 'hidden' },
  single: { height: rpx(168) },
  revoked: { opacity: 0.72 },
  row: { flexDirection: 'row', alignItems: 'center' },
  picture: { borderRadius: rpx(4), overflow: 'hidden' },
  square: { width: '100%', height: 'auto', aspectRatio: 1 },
  title: { fontWeight: '500', textAlign: 'center' },
})

/**
 * The middle's right padding of 75 and the action's left margin of -75 cancel out, so they must
 * change together. In a card 638 wide the picture takes 168 and the action starts at 66%, about
 * 421, which leaves the title some 253, of which it uses at most 203.
 */
const single = StyleSheet.create({
  picture: { width: rpx(146), height: rpx(144), marginLeft: rpx(14), marginRight: rpx(8) },
  middle: { flex: 1, alignItems: 'center', paddingRight: rpx(75) },
  title: { maxWidth: rpx(203), fontSize: rpx(28), lineHeight: rpx(38), color: '#333333', textAlign: 'left' },
  action: { width: '34%', marginLeft: -rpx(75), alignItems: 'center' },
})

/**
 * The picture box ends at 44%, about 141 of 320, close to where the frame's curve starts at 142.
 * That curve bulges to 155, and the foot's left padding of 26 starts its content at about 167,
 * clear of it.
 */
const wide = StyleSheet.create({
  pictureBox: { width: '44%', paddingVertical: rpx(3), paddingLeft: rpx(8), paddingRight: rpx(4) },
  foot: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: rpx(10),
    paddingLeft: rpx(26),
    paddingRight: rpx(8),
  },
  title: {
    marginBottom: rpx(8),
    paddingLeft: rpx(12),
    paddingRight: rpx(4),
    fontSize: rpx(22),
    lineHeight: rpx(30),
  },
})

/**
 * These follow the frame's 204 by 300: a picture of 204 - 34 = 170 below a padding of 7 ends at
 * 177, above the coloured part at 180. The foot of 108 starts at 192, the lowest point of the
 * curve.
 */
const upright = StyleSheet.create({
  pictureBox: { flex: 1, paddingTop: rpx(7), paddingHorizontal: rpx(17) },
  foot: {
    height: rpx(108),
    alignItems: 'center',
    gap: rpx(4),
    paddingTop: rpx(2),
    paddingBottom: rpx(16),
    paddingHorizontal: rpx(6),
  },
  titleZone: { flex: 1, justifyContent: 'center', paddingTop: rpx(4), paddingHorizontal: rpx(13.5) },
  title: { width: rpx(168), fontSize: rpx(24), lineHeight: rpx(31) },
})
