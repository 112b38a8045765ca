/*
 * Loads the member's addresses and shows them in up to two cards, one for deliveries and one for
 * the mall. `MemberContent` gets the record of the loading, but the lists themselves come from
 * `useAddresses`, which is why the render function takes no argument.
 */
import { BasePage } from '@/common/base-components/page/BasePage'
import { colors } from '@/common/base-core/theme'
import { MemberContent } from '@/qv/myHome/MemberContent'
import { useMemberRecord } from '@/qv/myHome/useMemberRecord'
import { EmptyView } from '@/qv/stores/components/EmptyView'
import { AddressList } from './AddressList'
import { loadAddresses, useAddresses } from './state'

/** "收货地址": where the member has had food and goods sent. */
export default function KeptAddressesPage() {
  const record = useMemberRecord(loadAddresses)
  const { deliveryAddress, mallAddress } = useAddresses()
  // Both lists must be empty: with 0 and 2 addresses the sum is 2, so the mall's card stands alone
  // without the empty view.
  const isEmpty = deliveryAddress.length + mallAddress.length === 0
  return (
    <BasePage title="收货地址" headerFontSize={16} backgroundColor={colors.page}>
      <MemberContent record={record}>
        {() => (
          <>
            {isEmpty && <EmptyView iconIdx={999} texts="没有保存的地址" />}
            {deliveryAddress.length > 0 && <AddressList title="外送地址" addresses={deliveryAddress} />}
            {mallAddress.length > 0 && <AddressList title="商城地址" addresses={mallAddress} />}
          </>
        )}
      </MemberContent>
    </BasePage>
  )
}
