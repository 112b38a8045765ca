/*
 * Lays out the marketing parts on one long page: buttons, gradients, tags, headers, posters, share
 * panels and the views for errors, empty lists and campaigns that have not begun or are over. Most
 * handlers write a word into `heard`, which the first line shows, so a press can be seen to
 * arrive. The pictures, the poster lines and the share panel are made once when the module loads
 * and shared by the examples. Several parts appear twice, with usual values and with extreme ones
 * such as a very long text.
 */
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { ExButton } from '@/common/base-components/buttons'
import { BeginEndBlock } from '@/common/marketing/BeginEndBlock'
import { BgLinearGradient, LinearGradient } from '@/common/marketing/LinearGradient'
import { MktButton, Tag } from '@/common/marketing/MktButton'
import { NetworkError } from '@/common/marketing/NetworkError'
import { NoContent } from '@/common/marketing/NoContent'
import { PayCouponBtn } from '@/common/marketing/PayCouponBtn'
import { RuleTag } from '@/common/marketing/RuleTag'
import { ScrollHeader } from '@/common/marketing/ScrollHeader'
import { CanvasPoster } from '@/common/marketing/share/CanvasPoster'
import { MemberShare, memberShare } from '@/common/marketing/share/MemberShare'
import type { PosterItem } from '@/common/marketing/share/painter'
import { ShareClass } from '@/common/marketing/share/ShareClass'
import { ShareFloatLayout, type ShareFloatLayoutHandle } from '@/common/marketing/share/ShareFloatLayout'
import { drawnPicture } from '@/platform/components/CachedImage'
import { Group } from '../parts/Group'

/**
 * `size` goes into the address as it is and must be a ready query such as `w=100&h=100`. Only the
 * title is encoded, because it may hold Chinese text.
 */
const picture = (size: string, title: string, tone = 'red') =>
  `${location.origin}/pictures/campaign/10406.svg?${size}&tone=${tone}&title=${encodeURIComponent(title)}`

/**
 * 17 characters six times over, 102 in all, far more than a button of this size has room for. The
 * rule tag and the network error get the same text.
 */
const long = '活动期间购买指定套餐可获赠小食一份'.repeat(6)
/**
 * An icon drawn from SVG text. Its address is handed to the button on both sides and to one of the
 * tags.
 */
const dot = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" width="26" height="26"><circle cx="13" cy="13" r="10" fill="#ffd27a"/></svg>',
).uri

/** A line of each kind that the painter knows. */
const items: PosterItem[] = [
  { type: 'rect', color: '#ffe3a8', x: 0, y: 0, width: 150, height: 60 },
  { type: 'arcRect', color: '#d62f35', x: 10, y: 10, width: 60, height: 40, radius: 12 },
  { type: 'line', startX: 80, startY: 30, endX: 140, endY: 30 },
  { type: 'arcImage', src: picture('w=100&h=100', ''), x: 160, y: 5, width: 50, height: 50, radius: 25 },
  { type: 'text', text: '夏日比萨节', color: '#333', size: 16, x: 10, y: 90, fontWeight: 'bold' },
  {
    type: 'multiText',
    text: '招牌比萨买一赠一🍕外送外带都可以，每天限一次，送完即止',
    color: '#666',
    size: 12,
    x: 10,
    y: 112,
    width: 200,
    lineHeight: 18,
    maxLine: 2,
  },
]
/**
 * Both variants below share these lines and this size and differ in `type`, so the two results can
 * be compared side by side; the picture also gets a ground colour. The rightmost item with a width
 * ends at 160 + 50 = 210, inside the 220.
 */
const poster = { width: 220, height: 140, items, hideLoading: true }
const asCanvas = { ...poster, type: 'canvas' }
const asPicture = { ...poster, type: 'image', color: '#f4f4f4' }

/**
 * Used by the share sheet as a whole, while the member share takes only its picture.
 */
const shareInfo = {
  shareTitle: '夏日比萨节买一赠一',
  shareDesc: '招牌比萨买一赠一，快来和我一起吃',
  shareImg: picture('w=520&h=416', '买一赠一'),
}

/**
 * Made outside the component, so one panel lives on across renders, and it is opened by a call
 * instead of being placed in the tree below. The width and height repeat the 600 by 900 asked for
 * in the picture's address and have to change together with it.
 */
const sharePanel = new ShareClass({
  shareImg: picture('w=600&h=900', '夏日比萨节'),
  imageWidth: 600,
  imageHeight: 900,
})

export default function Marketing() {
  // Read when the button is pressed, not during render, as the sheet sets it only after mounting.
  const sheet = useRef<ShareFloatLayoutHandle>(null)
  const [heard, setHeard] = useState('')
  // The gradients cover angles given as a number and as a string, colours with and without an
  // opacity, and a start colour equal to the end colour. The three headers take their opacity as a
  // string that is also their key, so the values must differ. The campaign blocks run without a
  // config, with a background address that is meant to lead nowhere, and with a picture of 750 by
  // 2000, much taller than wide.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text>{`最近：${heard}`}</Text>
      <Group title="按钮">
        <MktButton btnText="去使用" onPress={() => setHeard('去使用')} />
        <MktButton
          btnText="立即领取"
          width={300}
          height={80}
          fontSize={32}
          color1="#ffb347"
          color2="#e8402a"
          mask
        />
        <MktButton btnText={long} width={300} height={80} leftIcon={dot} rightIcon={dot} />
        <PayCouponBtn typeCode="zfq" renderReceiveBtn={<MktButton btnText="领券" />} />
      </Group>
      <Group title="渐变">
        <LinearGradient color1="#ffb347" color2="#e8402a" style={styles.patch} />
        <LinearGradient color1="#ffb347" color2="#e8402a" direction="90deg" style={styles.patch} />
        <BgLinearGradient
          rotate={45}
          colors={[{ color: '#d62f35', opacity: 1 }, { color: '#ffd27a' }, { color: '#2fa866' }]}
          style={styles.patch}
        />
        <BgLinearGradient rotate="90" startColor="#d62f35" endColor="#d62f35" style={styles.patch} />
      </Group>
      <View style={styles.ground}>
        <RuleTag type="2" content={long} handleClick={() => setHeard('规则')} />
        <Tag text="我的奖品" width={170} top={100} icon={dot} onPress={() => setHeard('奖品')} />
        <Tag text="分享" top={160} color1="#ffb347" color2="#e8402a" />
      </View>
      {['0.00', '0.50', '1'].map((opacity) => (
        <View key={opacity} style={styles.header}>
          <ScrollHeader
            opacityNum={opacity}
            title="夏日比萨节"
            needShare
            shareInfo={{ shareEnable: true, appShareEnable: true }}
          />
        </View>
      ))}
      <Group title="画布和图片">
        <CanvasPoster canvasConfig={asCanvas} />
        <CanvasPoster canvasConfig={asPicture} />
      </Group>
      <Group title="分享">
        <ExButton txt="海报" onClick={() => sheet.current?.open()} />
        <ExButton txt="图片" onClick={() => sharePanel.open()} />
        <ExButton txt="会员分享" onClick={memberShare.show} />
      </Group>
      <ShareFloatLayout
        ref={sheet}
        shareInfo={shareInfo}
        storageName="GALLERY_POSTER"
        imageMode="aspectFit"
      />
      <MemberShare
        closeByMask
        options={{ h5Link: 'https://m.torvanel.example/c', title: '夏日比萨节', imgUrl: shareInfo.shareImg }}
      />
      <NetworkError refreshFun={() => setHeard('重试')} />
      <NetworkError errorDes={long} refreshFun={() => setHeard('重试')} isTea />
      <NoContent />
      <BeginEndBlock status="notBegin" />
      <BeginEndBlock status="end" config={{ endBg: '/nowhere.png', endJumpConfig: { btnText: '去点餐' } }} />
      <BeginEndBlock
        status="notBegin"
        config={{ notStartBg: picture('w=750&h=2000', '即将开始', 'orange') }}
      />
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  page: { padding: 16, gap: 20 },
  patch: { width: 70, height: 50 },
  ground: { height: 130, backgroundColor: '#b3541c' },
  header: { height: 96, backgroundColor: '#b3541c' },
})
