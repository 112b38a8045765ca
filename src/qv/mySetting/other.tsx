import { useEffect, useState } from 'react'
import { BasePage } from '@/common/base-components/page/BasePage'
import { callPhone } from '@/common/base-core/callPhone'
import { env } from '@/common/base-core/env'
import { appService } from '@/common/base-core/hostServices'
import { nav } from '@/common/base-core/nav'
import { colors } from '@/common/base-core/theme'
import '@/qv/newOrderList/config'
import { ListItemComponent } from './rows/ListItemComponent'
import { Section } from './rows/Section'

function useAppVersion() {
  const [version, setVersion] = useState('')
  useEffect(() => {
    appService?.getDeviceInfo().then(
      ({ appVersion }) => setVersion(appVersion),
      () => undefined,
    )
  }, [])
  return version
}

/** "其他": who runs the app, and how to reach them. */
export default function OtherSettingsPage() {
  const version = useAppVersion()
  const { serviceHotline } = env.configs
  return (
    <BasePage title="其他" backgroundColor={colors.page}>
      <Section>
        <ListItemComponent title="营业执照" onPress={() => nav.navigateTo('@/qv/mySetting/licence')} />
        <ListItemComponent
          title="客服热线"
          value={serviceHotline}
          onPress={() => callPhone(serviceHotline.replaceAll('-', ''))}
        />
        <ListItemComponent title="当前版本" value={version} />
      </Section>
    </BasePage>
  )
}
