/*
 * Shows the member what the app keeps: rows about the account and the profile, a line for the
 * delivery addresses with a sheet that lists them, and the way to the download. usePersonalInfo
 * loads the parts and informationGroups makes rows of them, while the addresses are read from the
 * shared store, which the same loading fills. Parts appear as they arrive, so the page can be
 * partly filled. The address card and the download button wait for the user record.
 */
import { useRef, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native'
import { baseAuth } from '@/common/auth/baseAuth'
import { X } from '@/common/base-components/icons'
import { BasePage } from '@/common/base-components/page/BasePage'
import { gtService } from '@/common/base-core/hostServices'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { oru } from '@/common/base-core/oru'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { SlideUpLayer, type SlideUpLayerHandle } from '@/qv/common-components/common/modal-layer/SlideUpLayer'
import { AddressList } from './AddressList'
import { informationGroups } from './informationGroups'
import { useAddresses } from './state'
import { usePersonalInfo } from './usePersonalInfo'

/** Leads to the download once the member has passed the slide check. */
async function gotoMessage() {
  const user = await baseAuth.getUser()
  // Without a signed-in member, or where the host offers no slide check, the tap ends here without
  // a message.
  if (!user?.token || !gtService) return
  try {
    await gtService.requestGT(gtService.TYPE_SLIDE)
  } catch {
    return oru.showToast('验证失败')
  }
  // Reached only when the check has resolved, because the catch above returns. It stands outside
  // the try so that a failed navigation is not reported as a failed check.
  await nav.navigateTo('@/qv/securityPrivacy/download')
}

/**
 * What the address line says while the list is empty. The list alone cannot tell "none" from "not
 * loaded", since loadAddresses empties the store before it asks. So 没有 appears only once the state
 * is 'whole'; when any part has failed, the line says 暂时看不到.
 */
const noAddress = { waiting: '加载中', failed: '暂时看不到', whole: '没有' }

/** "个人信息": what the app keeps of the member. */
export default function PersonalInfoPage() {
  // Here the state serves only the address line. A profile or registration date that did not come
  // shows as rows that are not there, not as an error.
  const { info, profile, register, state } = usePersonalInfo()
  const { deliveryAddress } = useAddresses()
  const [showQ, setShowQ] = useState(false)
  // The sheet opens and closes through calls on this handle, not through state of the page. The
  // handle is null until the layer is mounted, hence the optional calls.
  const sheet = useRef<SlideUpLayerHandle>(null)
  const download = useOneAtATime(gotoMessage)

  // Worked out on each render from what has arrived so far. A profile that comes before the user
  // record already shows its group below the skeleton, and 注册日期 joins the account rows later,
  // because the date is set after the record.
  const groups = informationGroups(info, profile, register)
  return (
    <BasePage title="个人信息" headerFontSize={16} backgroundColor={colors.surface}>
      <View style={styles.content}>
        <Pressable role="button" aria-expanded={showQ} onPress={() => setShowQ(!showQ)}>
          <Text style={styles.introduction}>以下是应用为你保存的信息　为什么保存？</Text>
        </Pressable>
        {showQ && (
          <Text style={styles.explanation}>
            账号信息用来登录和联系你，地址用来送餐，个人资料用来发放会员权益。你可以随时修改，注销账户后会一并删除。
          </Text>
        )}
        {!info && <SkeletonRows count={4} />}
        {groups.map(({ title, rows }) => (
          <View key={title} style={styles.card}>
            <Text accessibilityRole="header" style={styles.title}>
              {title}
            </Text>
            {rows.map(([label, value]) => (
              <View key={label} style={styles.row}>
                <Text style={styles.label}>{label}</Text>
                <Text style={styles.value}>{value}</Text>
              </View>
            ))}
          </View>
        ))}
        {info && (
          <View style={styles.card}>
            <Text accessibilityRole="header" style={styles.title}>
              收货信息
            </Text>
            <View style={styles.row}>
              <Text style={styles.label}>外送地址</Text>
              {deliveryAddress.length > 0 ? (
                <Pressable role="link" onPress={() => sheet.current?.openAction()}>
                  <Text style={[styles.value, styles.link]}>{deliveryAddress.length}个地址</Text>
                </Pressable>
              ) : (
                <Text style={styles.value}>{noAddress[state]}</Text>
              )}
            </View>
            <Text style={styles.note}>订单中的地址随订单一起保存</Text>
          </View>
        )}
        {info && <QVButton title="下载个人信息" style={styles.button} onClick={download} />}
      </View>
      <SlideUpLayer ref={sheet} layerType="SLIDE_DOWN_UP">
        <View role="dialog" aria-label="外送地址" style={styles.sheet}>
          <Pressable
            role="button"
            aria-label="关闭"
            onPress={() => sheet.current?.closeAction()}
            style={styles.close}
          >
            <X size={ypx(20)} lineWidth={8} color={colors.textSoft} accessibilityLabel="" />
          </Pressable>
          <Text accessibilityRole="header" style={styles.sheetTitle}>
            外送地址
          </Text>
          <ScrollView>
            <AddressList title="保存的地址" addresses={deliveryAddress} />
          </ScrollView>
        </View>
      </SlideUpLayer>
    </BasePage>
  )
}

/**
 * The fixed width of the label starts the values of all rows at the same place, and flexShrink
 * lets a long value wrap within the card instead of running out of it.
 */
const styles = StyleSheet.create({
  content: { paddingLeft: ypx(16), paddingRight: ypx(14), paddingBottom: ypx(40) },
  introduction: { paddingVertical: ypx(12), fontSize: ypx(12), color: colors.textFaint },
  explanation: { marginBottom: ypx(12), fontSize: ypx(12), lineHeight: ypx(19), color: colors.textSoft },
  card: { marginBottom: ypx(12), padding: ypx(14), borderRadius: ypx(12), backgroundColor: '#f8f8f8' },
  title: { marginBottom: ypx(8), fontSize: ypx(16), fontWeight: 'bold', color: '#333' },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: ypx(32), gap: ypx(12) },
  label: { width: ypx(80), fontSize: ypx(14), color: '#333' },
  value: { flexShrink: 1, fontSize: ypx(12), color: '#888' },
  link: { color: '#7b89ec', textDecorationLine: 'underline' },
  note: { fontSize: ypx(10), color: '#aaa' },
  button: { width: 'auto', height: ypx(44), marginTop: ypx(12), borderRadius: ypx(22) },
  sheet: {
    minHeight: ypx(150),
    paddingBottom: ypx(40),
    borderTopLeftRadius: ypx(20),
    borderTopRightRadius: ypx(20),
    backgroundColor: colors.surface,
  },
  close: {
    position: 'absolute',
    top: ypx(14),
    left: ypx(14),
    zIndex: 1,
    width: ypx(24),
    height: ypx(24),
    alignItems: 'center',
    justifyContent: 'center',
  },
  sheetTitle: {
    marginTop: ypx(16),
    marginBottom: ypx(8),
    textAlign: 'center',
    fontSize: ypx(16),
    fontWeight: 'bold',
    color: '#333',
  },
})
