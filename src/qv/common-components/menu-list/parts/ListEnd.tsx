import { View } from 'react-native'
import { openLink } from '@/common/base-core/linkOpener'
import { hostAddress } from '@/common/network/deployment'
import { PrivacyPolicy } from '@/qv/common-components/common/PrivacyPolicy'
import { SafeArea } from '@/qv/common-components/common/SafeArea'

const openHelpCentre = () => openLink(`${hostAddress('res')}help/ordering.html`, '帮助中心')

/** After the last product: the way to the help centre, and room for the cart bar. */
export function ListEnd({ space, showSafeArea }: { space: number; showSafeArea?: boolean }) {
  return (
    <>
      <PrivacyPolicy onPrivacyPolicy={openHelpCentre} />
      <View style={{ height: space }} />
      {showSafeArea && <SafeArea />}
    </>
  )
}
