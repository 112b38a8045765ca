/*
 * Collects the kit's sheets, help layer and dialogs on one page, with a button to open each of
 * them. The layers stay mounted and are opened and closed through handles kept in refs, not
 * through state. Closing a sheet or pressing a dialog button writes to the log line at the top, so
 * the last events can be read there. On import the module also fills the store with a sample skin
 * configuration and clears storage, so both are done before the first render.
 */
import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { Confirm } from '@/common/base-components/confirm/Confirm'
import { rpx } from '@/common/base-core/metrics'
import { sc } from '@/common/base-core/store'
import { colors } from '@/common/base-core/theme'
import { clearStorageSync } from '@/platform/storage'
import type { HelpTipLayerHandle } from '@/qv/common-components/common/HelpTipLayer'
import type { ModalTipHandle, TipContent } from '@/qv/common-components/common/modal-layer/ModalTip'
import type { SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import {
  HelpTipLayer,
  LoadingPoint,
  ModalTip,
  QVButton,
  QVCountBox,
  QVHairline,
  QVPrimeCouponTag,
  QVTitleView,
  SlideLayer,
} from '@/qv/common-components/common/QVCommonComponents'

/**
 * One skin, whose field names must match the props of the 节日皮肤 sheet: skin_top and skin_full are
 * passed as ids, festival as the support point, and 'menu' as the scene listed under it.
 */
const skins = [
  {
    skin_support_store_types: ['all'],
    skin_top: '/pictures/banner/festival.svg?w=750&h=120',
    skin_full: '/pictures/banner/spring.svg?w=780&h=1688',
    festival: ['menu'],
  },
]
// The reducer takes no notice of state or actions and returns the same skins each time, so nothing
// dispatched can change this slice.
sc.injectReducer({ initial_data: () => ({ appearanceConfigDC: { appearance_config_dc: skins } }) })
// Runs once per import and not per visit to the page, so anything stored after loading stays there
// when the page is mounted again.
clearStorageSync()

/**
 * The leading number keeps the 40 otherwise equal lines distinct, which matters because each line
 * is also its own React key.
 */
const rules = Array.from({ length: 40 }, (_, index) => `${index + 1}. 活动商品数量有限，售完即止。`)
const sentence = '您选的餐品在当前门店已售罄，请更换门店或选择其他餐品。'

/**
 * Each key is both the caption of the opening button and its React key. The buttons here carry
 * only text; their handlers are added when the dialog is opened.
 */
const tips: Record<string, TipContent> = {
  一句话: { titleArr: ['确认清空购物车？'], btnArr: [{ text: '取消' }, { text: '清空' }] },
  标题与说明: {
    titleArr: ['门店已打烊'],
    descArr: [sentence],
    btnArr: [{ text: '知道了' }],
    isShowClose: true,
  },
  很长的说明: {
    titleArr: ['活动规则', '请仔细阅读'],
    descArr: Array.from({ length: 40 }, () => sentence),
    btnArr: [{ text: '再看看' }, { text: '同意' }],
  },
  三个按钮: { titleArr: ['怎么处理？'], btnArr: [{ text: '删除' }, { text: '替换' }, { text: '保留两份' }] },
  自定内容: {
    titleArr: ['本单赠品'],
    contentView: <Text>{rules.join('\n')}</Text>,
    btnArr: [{ text: '收下' }],
  },
}

/** Sheets and dialogs of the brand kit, and its small marks. */
export default function KitLayers() {
  // Holds the sheet handles by name, so one ref serves all four sheets and the buttons need only
  // the name. Changing it causes no render.
  const sheets = useRef<Record<string, SlideLayerHandle | null>>({})
  const help = useRef<HelpTipLayerHandle>(null)
  const tip = useRef<ModalTipHandle>(null)
  const [log, setLog] = useState('')
  const [count, setCount] = useState(2)
  // Builds the props that tie a sheet to its name, to be spread onto the layer. The name must
  // equal the one in the button list, or the button finds no handle and does nothing.
  const sheet = (name: string) => ({
    ref: (handle: SlideLayerHandle | null) => {
      // React passes null when it detaches the ref, and since this callback is new on each render,
      // it detaches and attaches again each time. That is why readers use optional chaining.
      sheets.current[name] = handle
    },
    // Replaces the log, while dialog buttons append to it. After closing 规则 and pressing 清空 it
    // reads 规则已关闭「清空」.
    onClose: () => setLog(`${name}已关闭`),
  })
  // Copies only the text of a dialog button and adds a handler, so any other field put on a button
  // in the table above would be lost here.
  const noted = ({ text }: { text: string }) => ({
    text,
    // Appends to the latest log, since the handler was created when the dialog was opened and the
    // text may have changed since.
    handler: () => setLog((before) => `${before}「${text}」`),
  })
  // Looks the handle up when pressed and not when rendered, because on the first render no sheet
  // has been attached yet.
  const close = (name: string) => () => sheets.current[name]?.closeAction()
  // The layers are siblings of the scroll view and not inside it, so they neither scroll with the
  // buttons nor take part in their wrapping layout. The last sheet turns backToClose off and hides
  // the right side of its title, so it carries its own button that closes it.
  return (
    <View style={styles.page}>
      <ScrollView contentContainerStyle={styles.list}>
        <Text style={styles.note}>{`最近：${log}`}</Text>
        {['规则', '短内容', '节日皮肤', '不可返回'].map((name) => (
          <QVButton
            key={name}
            bordered
            title={name}
            style={styles.button}
            onClick={() => sheets.current[name]?.openAction()}
          />
        ))}
        <QVButton
          bordered
          title="帮助"
          style={styles.button}
          onClick={() => help.current?.openAction({ title: '什么是尊享卡', content: sentence.repeat(30) })}
        />
        {Object.entries(tips).map(([name, content]) => (
          <QVButton
            key={name}
            title={name}
            style={styles.button}
            onClick={() => tip.current?.openAction({ ...content, btnArr: content.btnArr?.map(noted) })}
          />
        ))}
        <View style={styles.marks}>
          <LoadingPoint />
          <QVPrimeCouponTag text="尊享卡专属" />
          <QVPrimeCouponTag text="尊享卡专属" size="large" icon="/pictures/avatar/1.svg" />
          <QVHairline position={['top', 'bottom']} style={styles.hairline}>
            <Text>上下细线</Text>
          </QVHairline>
          <QVHairline position="all" radius={{ tl: 12, br: 12 }} color={colors.brand} style={styles.hairline}>
            <Text>对角圆角</Text>
          </QVHairline>
        </View>
      </ScrollView>

      <SlideLayer {...sheet('规则')}>
        <View style={[styles.panel, styles.tall]}>
          <QVTitleView title="活动规则" handleRight={close('规则')} />
          <ScrollView contentContainerStyle={styles.text}>
            {rules.map((rule) => (
              <Text key={rule} style={styles.rule}>
                {rule}
              </Text>
            ))}
          </ScrollView>
        </View>
      </SlideLayer>
      <SlideLayer {...sheet('短内容')} zIndex={9999}>
        <View style={styles.panel}>
          <QVTitleView title="修改数量" handleRight={close('短内容')} />
          <View style={styles.row}>
            <Text>超级至尊比萨</Text>
            <QVCountBox
              textCanClick
              count={count}
              maxLimit={20}
              onPlus={() => setCount(count + 1)}
              onMinus={() => setCount(count - 1)}
              onPressNum={({ currentCount }) => setCount(currentCount)}
            />
          </View>
        </View>
      </SlideLayer>
      <SlideLayer
        {...sheet('节日皮肤')}
        id="skin_top"
        full_id="skin_full"
        full_support_point_id="festival"
        full_scene="menu"
      >
        <View style={styles.panel}>
          <Text style={styles.text}>{sentence}</Text>
        </View>
      </SlideLayer>
      <SlideLayer {...sheet('不可返回')} backToClose={false}>
        <View style={styles.panel}>
          <QVTitleView title="请选择取餐方式" isShowRight={false} />
          <QVButton title="自取" style={[styles.button, styles.lonely]} onClick={close('不可返回')} />
        </View>
      </SlideLayer>
      <HelpTipLayer ref={help} />
      <ModalTip ref={tip} />
      <Confirm />
    </View>
  )
}

/**
 * The 40 rules at a line height of 28 need at least 1120, well over the tall panel's limit of 600,
 * so that sheet has to scroll inside. The other panels have no limit of their own and follow their
 * content.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.surface },
  list: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 16 },
  note: { width: '100%', fontSize: 14, color: colors.textSoft },
  button: { flexGrow: 1, flexBasis: '40%', height: rpx(80) },
  lonely: { width: rpx(330), alignSelf: 'center', marginBottom: 32 },
  marks: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16, width: '100%' },
  hairline: { padding: 8 },
  panel: {
    flexShrink: 1,
    paddingBottom: 24,
    borderTopLeftRadius: rpx(24),
    borderTopRightRadius: rpx(24),
    backgroundColor: colors.surface,
  },
  tall: { maxHeight: 600 },
  text: { padding: 16, fontSize: 15, lineHeight: 24 },
  rule: { fontSize: 14, lineHeight: 28 },
  row: { flexDirection: 'row', justifyContent: 'space-between', padding: 16, paddingBottom: 32 },
})
