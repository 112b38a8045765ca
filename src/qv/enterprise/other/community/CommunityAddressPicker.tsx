/*
 * Lists the community addresses of the store in a sheet that the owner opens through ref. Choosing
 * one sets it as the default by way of communityAddresses, and the sheet closes only when that has
 * worked. The two other ways out, managing the addresses and adding one, close the sheet before
 * they open their page.
 */
import { type RefObject, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { ypx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { useOneAtATime } from '@/platform/oneAtATime'
import { QVButton } from '@/qv/common-components/common/buttons/QVButton'
import { SlideLayer, type SlideLayerHandle } from '@/qv/common-components/common/modal-layer/SlideLayer'
import { SafeArea } from '@/qv/common-components/common/SafeArea'
import type { TrialAddress } from '@/qv/enterprise/api/wire'
import { OTHER_PAGES } from '@/qv/enterprise/other/pageNames'
import { AddressHeader } from './AddressHeader'
import { AddressRow } from './AddressRow'
import { chooseCommunityAddress, editCommunityAddress } from './communityAddresses'

/** Asks where in the community the food is to go. */
export function CommunityAddressPicker({ ref }: { ref: RefObject<SlideLayerHandle | null> }) {
  const { trialAddressList, selectedAddress } = useAppSelector((state) => state.enterprise_data)
  // Contact details are hidden until the customer asks for them. The address page keeps a state of
  // its own, so showing them here does not show them there.
  const [masked, setMasked] = useState(true)
  // Closes first, so that the sheet does not still stand open when the customer comes back from
  // the page.
  const leaveFor = useOneAtATime(async (open: () => unknown) => {
    ref.current?.closeAction()
    await open()
  })
  // On false the customer has already been told why, and the sheet stays for another choice. True
  // comes only after the community's store has been loaded, so the sheet waits for that, too.
  const choose = useOneAtATime(async (address: TrialAddress) => {
    if (await chooseCommunityAddress(address)) ref.current?.closeAction()
  })
  return (
    <SlideLayer ref={ref}>
      <View role="dialog" aria-label="选择地址" style={styles.sheet}>
        <AddressHeader
          title="选择地址"
          masked={masked}
          onMask={setMasked}
          action="管理"
          onAction={() => leaveFor(() => nav.navigateTo(OTHER_PAGES.COMMUNITY_ADDRESS))}
        />
        <ScrollView style={styles.list}>
          {trialAddressList.map((address) => (
            <AddressRow
              key={address.addressId}
              address={address}
              masked={masked}
              isChosen={address.addressId === selectedAddress?.addressId}
              onPress={() => choose(address)}
            />
          ))}
        </ScrollView>
        <View style={styles.foot}>
          <QVButton
            title="新增地址"
            style={styles.button}
            onClick={() => leaveFor(() => editCommunityAddress())}
          />
        </View>
        <SafeArea />
      </View>
    </SlideLayer>
  )
}

/**
 * A row is 100 high, so four fill the list's 400; from the fifth on it scrolls, while header and
 * button stay in place.
 */
const styles = StyleSheet.create({
  sheet: {
    width: ypx(375),
    paddingHorizontal: ypx(16),
    borderTopLeftRadius: ypx(12),
    borderTopRightRadius: ypx(12),
    backgroundColor: colors.surface,
  },
  list: { maxHeight: ypx(400) },
  foot: { alignItems: 'center', paddingTop: ypx(12), paddingHorizontal: ypx(12), paddingBottom: ypx(24) },
  button: { width: '100%', height: ypx(46) },
})
