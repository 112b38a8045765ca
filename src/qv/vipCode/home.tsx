import { Pressable, StyleSheet, Text, View } from 'react-native'
import { BarcodeView } from '@/common/base-components/codes/BarcodeView'
import { QrCodeView } from '@/common/base-components/codes/QrCodeView'
import { BasePage } from '@/common/base-components/page/BasePage'
import { uiService } from '@/common/base-core/hostServices'
import { ypx } from '@/common/base-core/metrics'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { FullBrightness } from '@/qv/common-components/business/FullBrightness'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { BrandMark } from '@/qv/myHome/BrandMark'
import { goToCardbag } from '@/qv/myHome/links'
import { ListEmpty } from '@/qv/stores/components/ListEmpty'
import { useMemberCode } from './useMemberCode'

/** The code that a till reads to know the member. */
export default function MemberCodePage() {
  const { code, secondsLeft, state, retry } = useMemberCode()
  return (
    <BasePage title="会员码" backgroundColor={colors.page}>
      <FullBrightness />
      <View style={styles.area}>
        <View style={styles.box}>
          <View style={styles.logo}>
            <BrandMark size={ypx(30)} color={colors.surface} ground={colors.brand} />
          </View>
          <Text style={styles.tip}>付款前出示，积V金、用优惠券</Text>
          {code ? (
            <>
              <BarcodeView value={code} width={580} height={140} style={styles.bars} />
              <Text selectable style={styles.code}>
                {code}
              </Text>
              <QrCodeView value={code} size={320} style={styles.square} />
              <Text style={styles.time}>{secondsLeft}秒后自动更新</Text>
            </>
          ) : (
            <View style={styles.nothing}>
              {state === 'waiting' && <Text style={styles.time}>正在生成会员码</Text>}
              {state === 'failed' && <LoadFailed text="会员码没有取到" onRetry={retry} />}
              {state === 'guest' && <ListEmpty texts="登录后出示会员码" action="去登录" onPress={retry} />}
            </View>
          )}
        </View>
        <View style={styles.rule} />
        <View style={styles.ways}>
          <Way title="优惠券" sign="券" color={colors.brand} onPress={goToCardbag} />
          <Way title="微信支付" sign="微" color="#2aae67" onPress={() => openPayApp('weixin://', '微信')} />
          <Way title="支付宝" sign="支" color="#1677ff" onPress={() => openPayApp('alipays://', '支付宝')} />
        </View>
      </View>
    </BasePage>
  )
}

async function openPayApp(address: string, name: string) {
  try {
    await uiService?.openURL(address)
  } catch {
    oru.showToast(`没有打开${name}`)
  }
}

interface WayProps {
  title: string
  /** One letter that stands for it. */
  sign: string
  color: string
  onPress(): unknown
}

function Way({ title, sign, color, onPress }: WayProps) {
  const open = useOneAtATime(onPress)
  return (
    <Pressable role="link" aria-label={title} onPress={open} style={styles.way}>
      <View style={[styles.sign, { backgroundColor: color }]}>
        <Text style={styles.signText}>{sign}</Text>
      </View>
      <Text style={styles.wayTitle}>{title}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  area: {
    minHeight: ypx(520),
    margin: ypx(12),
    alignItems: 'center',
    borderRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  box: { alignSelf: 'stretch', alignItems: 'center', minHeight: ypx(400), paddingTop: ypx(20) },
  logo: {
    width: ypx(46),
    height: ypx(46),
    borderRadius: ypx(23),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.brand,
  },
  tip: { marginTop: ypx(10), fontSize: ypx(16), color: colors.text },
  bars: { marginTop: ypx(18) },
  code: { marginTop: ypx(8), fontSize: ypx(14), letterSpacing: ypx(2), color: colors.text },
  square: { marginTop: ypx(14) },
  time: { marginVertical: ypx(12), fontSize: ypx(13), color: colors.textFaint },
  nothing: { flex: 1, justifyContent: 'center' },
  rule: {
    width: ypx(302),
    height: 0,
    borderTopWidth: 1,
    borderStyle: 'dashed',
    borderColor: '#dddddd',
  },
  ways: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    justifyContent: 'space-evenly',
    paddingVertical: ypx(22),
  },
  way: { alignItems: 'center', gap: ypx(6) },
  sign: {
    width: ypx(36),
    height: ypx(36),
    borderRadius: ypx(18),
    alignItems: 'center',
    justifyContent: 'center',
  },
  signText: { fontSize: ypx(17), fontWeight: '600', color: colors.surface },
  wayTitle: { fontSize: ypx(12), color: colors.text },
})
