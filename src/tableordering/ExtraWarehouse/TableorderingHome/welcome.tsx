import { tablePages } from '@table/config/pages'
import { knownDiner } from '@table/state/global/diner'
import { diner } from '@table/state/global/slice'
import { handleClickLoginButton } from '@table/utils/login'
import { scanTableQrCode } from '@table/utils/scanQrrn'
import { Headerhm } from '@tableKit/kit/Header'
import { Image, Pressable, StyleSheet, Text } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { screen, ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import welcomePicture from './parts/welcome.svg'
import { type EntryState, useTableEntry } from './useTableEntry'

const goList = () => nav.navigateTo(tablePages.todayOrder, { key: 'todayOrder' })

async function goLogin() {
  await handleClickLoginButton()
  if (diner().token) await goList()
}

/** Without a table nobody has asked yet who is signed in on this phone. */
const showOrders = async () => ((await knownDiner()).token ? goList() : goLogin())

const scan = () => scanTableQrCode()

/** Where every visit to a table begins: it joins the table's order and leads on to the menu. */
export default function WelcomePage() {
  const { state, retry } = useTableEntry()
  return (
    <BasePage
      backgroundColor={colors.surface}
      showCustomHeader
      renderHeader={<Headerhm title="自助点餐" onBack={() => nav.close()} />}
    >
      <Image source={{ uri: welcomePicture }} style={styles.picture} />
      <Text style={styles.logo}>Torvanel</Text>
      <Text style={styles.welcome}>{words(state)}</Text>
      {state.name !== 'waiting' && (
        <>
          <Pressable
            accessibilityRole="button"
            style={styles.scan}
            onPress={state.name === 'noPosition' ? retry : scan}
          >
            <Text style={styles.scanText}>{state.name === 'noPosition' ? '再试一下' : '扫码点餐'}</Text>
          </Pressable>
          <Pressable accessibilityRole="button" style={styles.today} onPress={showOrders}>
            <Text style={styles.todayText}>今日订单</Text>
          </Pressable>
        </>
      )}
    </BasePage>
  )
}

function words(state: EntryState): string {
  if (state.name === 'waiting') return '正在为您入座…'
  if (state.name === 'noTable') return '欢迎光临，扫一扫桌上的二维码开始点餐'
  if (state.name === 'noPosition') return '需要确认您在餐厅，才能开始点餐'
  return state.reply?.message || '没有找到这张餐桌，请重新扫码'
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 1 },
  logo: {
    marginTop: ypx(12),
    textAlign: 'center',
    fontSize: ypx(22),
    lineHeight: ypx(30),
    fontWeight: '800',
    letterSpacing: 1,
    color: colors.brand,
  },
  welcome: {
    marginTop: ypx(4),
    marginHorizontal: ypx(32),
    textAlign: 'center',
    fontSize: ypx(16),
    color: colors.text,
  },
  scan: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: ypx(240),
    height: ypx(46),
    marginTop: ypx(16),
    borderRadius: ypx(23),
    backgroundColor: colors.brand,
  },
  scanText: { color: colors.surface, fontSize: ypx(16), fontWeight: '600' },
  today: { alignSelf: 'center', padding: ypx(10), marginBottom: screen.iphoneXBottomHolderHeight },
  todayText: { color: colors.textSoft, fontSize: ypx(14) },
})
