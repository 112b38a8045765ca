/*
 * Gathers the kit's text and notice components on one page: search box, folding text, sheet title,
 * tips, network images, error view, privacy policy and safe area. The search box and the folding
 * text report to state held here and get it back as props. The other samples are fixed, apart from
 * the sheet title, whose right-hand handler writes to the same line as the search.
 */
import { useState } from 'react'
import { ScrollView, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { CommonErrorView } from '@/qv/common-components/common/common-error-view/CommonErrorView'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { PrivacyPolicy } from '@/qv/common-components/common/PrivacyPolicy'
import { QVSearchInput } from '@/qv/common-components/common/QVSearchInput'
import { QVTitleView } from '@/qv/common-components/common/QVTitleView'
import { QVToolTip } from '@/qv/common-components/common/QVToolTip'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import { ShowMoreText } from '@/qv/common-components/common/ShowMoreText'

/**
 * Long enough to run over several lines on a phone, in contrast to the short text of the second
 * sample, which needs only one.
 */
const long = '下次点这份比萨时，会自动选好您保存的饼底、配料和酱料，也可以随时更新或取消，不影响其他餐品。'

export default function KitTexts() {
  // Updated while typing and passed back as initValue, so the box is given its own latest text on
  // each render. The space in the starting text makes it a search of two words.
  const [word, setWord] = useState('榴莲 比萨')
  // Set by a search and also by the title's right-hand handler, which writes 关闭, so the line below
  // the box shows whichever came last.
  const [found, setFound] = useState('')
  // Both flags start false and are spread onto the text as props. A change may name just one of
  // them, so it is merged over the old pair; replacing the object would lose the other flag.
  const [fold, setFold] = useState({ showMore: false, showDetail: false })
  // Two images point to a path meant to be missing, one of them with newBgImage, next to one with
  // a real picture, so failed and loaded images can be compared at the same size.
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <QVSearchInput initValue={word} onSearchInput={setWord} onSearchClick={setFound} />
      <Text style={styles.note}>{`搜索：${found}`}</Text>
      <ShowMoreText
        pre="保存定制"
        text={long}
        showArrow
        {...fold}
        onTextViewChange={(change) => setFold((before) => ({ ...before, ...change }))}
      />
      <ShowMoreText text="一行就够" showArrow />
      <View style={styles.sheet}>
        <QVTitleView title="追加规则说明" height={112} handleRight={() => setFound('关闭')} />
      </View>
      <View style={styles.row}>
        <View style={styles.box}>
          <QVToolTip tipTittle="推荐" />
        </View>
        <View style={styles.box}>
          <QVToolTip
            tipTittle="省12元"
            type="bottom"
            isNeedAnimation
            style={styles.under}
            contentStyle={{ width: rpx(96) }}
          />
        </View>
        <QVNetImage src="/missing.png" style={styles.picture} />
        <QVNetImage src="/missing.png" newBgImage style={styles.picture} />
        <QVNetImage src="/pictures/pizza/10101.svg" style={styles.picture} />
      </View>
      <CommonErrorView
        titleArr={['网络开小差了，请重试一下～']}
        subtitleArr={['请检查网络连接', '或稍后再来看看']}
        btnArr={[{ text: '重试' }, { type: 'login', text: '登录 / 注册' }]}
      />
      <PrivacyPolicy itemIndex={0} />
      <SafeArea showSafeArea backgroundColor="#f4f4f4" />
    </ScrollView>
  )
}

/**
 * The second tip starts at 50 in a box 60 high, so it sits over the lower edge. The row's extra
 * top margin leaves room above the boxes.
 */
const styles = StyleSheet.create({
  page: { padding: 16, gap: 16, backgroundColor: '#fff' },
  note: { fontSize: 13, color: '#999' },
  sheet: { borderWidth: 1, borderColor: '#eee', borderTopLeftRadius: 12, borderTopRightRadius: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 16 },
  box: { width: 60, height: 60, borderRadius: 8, backgroundColor: '#f4f4f4' },
  under: { top: 50 },
  picture: { width: 60, height: 60, borderRadius: 8 },
})
