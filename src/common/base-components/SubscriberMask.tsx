import { useEffect } from 'react'
import { View } from 'react-native'
import { env } from '@/common/base-core/env'
import { traits } from '@/common/base-core/traits'
import { hostAddress } from '@/common/network/deployment'
import { fetchJSON } from '@/common/network/fetchJSON'
import { eventCenter } from '@/platform/events'

declare module '@/platform/events' {
  interface AppEvents {
    _subscribermask_: [message: MaskMessage]
  }
}

const sharedTestFiles = hostAddress('testres')
const testFiles = traits.maskRuleOnSharedTestHost ? sharedTestFiles : hostAddress('res', { test: true })
const siblingRule = 'ruleConfig/jsonFile/cmsSetting_zdkHomePageRule.json'
const rule = 'qvapp/jsonConfig/cmsSetting_qvHomePageRule.json'

env.addConfig({
  maskJson: [
    ['zdk', `${hostAddress('zdkres')}${siblingRule}`],
    ['zdk.uat', `${sharedTestFiles}${siblingRule}`],
    ['qv', `${hostAddress('res')}${rule}`],
    ['qv.uat', `${testFiles}uatFile/${rule}`],
  ],
})

interface MaskMessage {
  type?: string
  imgUrl?: string
  incident?: string
}

interface SubscriberMaskProps {
  /** The scene, or several, that the page stands for. */
  type?: string | string[]
  systemHeader?: boolean
}

/**
 * The place of the home pages' subscription mask. The app listens for its messages and reads its rule; the
 * mask itself is drawn on other platforms only.
 */
export function SubscriberMask(_props: SubscriberMaskProps) {
  useEffect(() => {
    const { maskJson } = env.configs
    // Without the rule there is nothing to show, which is what is shown anyway.
    if (maskJson) fetchJSON(maskJson, undefined, undefined, false).catch(() => {})

    const receive = ({ type, imgUrl, incident }: MaskMessage) =>
      console.log('收到消息', type, imgUrl, incident)
    eventCenter.on('_subscribermask_', receive)
    return () => {
      eventCenter.off('_subscribermask_', receive)
    }
  }, [])

  return <View />
}
