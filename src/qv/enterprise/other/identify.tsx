/*
 * Shows how binding a company ended and offers the next step. The outcome comes in the page's
 * options, as joinCompany passes them, and one flag derived from it picks picture, heading, text,
 * button title and destination, so these can't contradict each other. The page asks no server
 * itself.
 */
import { StyleSheet, Text, View } from 'react-native'
import { BasePage } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { ownWords } from '@/common/base-core/ownWords'
import { colors } from '@/common/base-core/theme'
import { usePage } from '@/platform/navigation/PageContext'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { goHome, OTHER_PAGES } from './pageNames'
import { StatusPicture } from './StatusPicture'

/**
 * Each field may be absent, as when the page is opened without options. The company's name is
 * shown only after success, the tip only otherwise.
 */
interface ResultParams {
  result?: 'success' | 'fail'
  enterpriseName?: string
  /** Why it went wrong. */
  tip?: string
}

/** How joining a company has ended. */
export default function IdentifyPage() {
  const { result, enterpriseName, tip } = usePage<ResultParams>()?.options ?? {}
  // Only the exact word 'success' counts; a missing or unknown result is shown as a failure.
  const isJoined = result === 'success'
  // After success the button leads home; otherwise it leads back to the company search for another
  // choice. The wrapper is there for repeated presses while one is still being handled.
  const go = useOneAtATime(() => (isJoined ? goHome() : nav.redirectTo(OTHER_PAGES.COMPANY)))
  return (
    <BasePage title="绑定企业" backgroundColor={colors.surface}>
      <View style={styles.column}>
        <StatusPicture status={isJoined ? 'success' : 'failure'} size={158} />
        <Text role="heading" style={styles.status}>
          {isJoined ? '绑定成功' : '没有绑定成功'}
        </Text>
        <Text style={styles.tip}>
          {isJoined
            ? `您已加入${ownWords(enterpriseName)}，可以使用企业地址了`
            : ownWords(tip) || '请核对企业名称后再试'}
        </Text>
      </View>
      <View style={styles.foot}>
        <QVButton
          title={isJoined ? '去订餐' : '重新选择企业'}
          style={styles.button}
          textStyle={styles.label}
          onClick={go}
        />
      </View>
    </BasePage>
  )
}

/**
 * The wide side padding of the foot sets the button's width, as the button itself fills 100% of
 * what is left.
 */
const styles = StyleSheet.create({
  column: { alignItems: 'center', paddingTop: ypx(55), paddingHorizontal: ypx(30) },
  status: {
    marginTop: ypx(16),
    marginBottom: ypx(7),
    fontSize: ypx(16),
    lineHeight: ypx(22),
    fontWeight: '700',
    color: '#333',
  },
  tip: {
    marginBottom: ypx(55),
    fontSize: ypx(12),
    lineHeight: ypx(18),
    color: colors.textFaint,
    textAlign: 'center',
  },
  foot: { paddingHorizontal: ypx(72) },
  button: { width: '100%', height: ypx(50), borderRadius: ypx(25), backgroundColor: colors.brand },
  label: { fontSize: ypx(16), fontWeight: '700' },
})
