import { type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { rpx } from '@/common/base-core/metrics'
import { colors } from '@/common/base-core/theme'
import { QVNetImage } from '@/qv/common-components/common/net-image/QVNetImage'
import { RuleSheet, type RuleSheetFrame, type RuleSheetHandle, RuleText } from './RuleSheet'

interface Campaign {
  pageTitle?: string
  headBannerImg?: string
  ruleText?: string
}

export interface PointsActivityLayerHandle {
  openAction(campaign?: Campaign): void
  closeMainAction(): void
  openRuleAction(): void
  closeRuleAction(): void
}

/** Explains a points campaign; its rules open above it. */
export default function QVMenuPointsActivityLayer({
  ref,
  ...frame
}: RuleSheetFrame & { ref?: Ref<PointsActivityLayerHandle> }) {
  const main = useRef<RuleSheetHandle>(null)
  const rules = useRef<RuleSheetHandle>(null)
  const [{ pageTitle, headBannerImg, ruleText }, setCampaign] = useState<Campaign>({})
  const openRuleAction = () => rules.current?.openAction()
  useImperativeHandle(ref, () => ({
    openAction(campaign = {}) {
      setCampaign(campaign)
      main.current?.openAction()
    },
    closeMainAction: () => main.current?.closeAction(),
    openRuleAction,
    closeRuleAction: () => rules.current?.closeAction(),
  }))
  return (
    <>
      <RuleSheet ref={main} title={pageTitle || '积点活动'} {...frame}>
        <View style={styles.content}>
          {!!headBannerImg && <QVNetImage src={headBannerImg} mode="aspectFill" style={styles.picture} />}
          {!!ruleText && (
            <Pressable role="button" style={styles.link} onPress={openRuleAction}>
              <Text style={styles.linkText}>{'活动规则 >'}</Text>
            </Pressable>
          )}
        </View>
      </RuleSheet>
      <RuleSheet ref={rules} title="活动规则" {...frame}>
        <RuleText>{ruleText}</RuleText>
      </RuleSheet>
    </>
  )
}

const styles = StyleSheet.create({
  content: { paddingBottom: rpx(32) },
  picture: { width: rpx(750), height: rpx(560) },
  link: { alignSelf: 'center', marginTop: rpx(16), padding: rpx(16) },
  linkText: { fontSize: rpx(28), color: colors.textSoft },
})
