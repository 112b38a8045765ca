/*
 * Shows the saved addresses with their count, and lets the customer mask, edit, delete or add
 * them. The addresses and their loading state come from useAddressBook, the limit and the reduced
 * mode from the store. Rows are shown whenever there are some, whatever the state says; only an
 * empty list looks at the state to choose between skeleton, sign-in, retry and hint. Adding and
 * editing both go through one guarded call to the edit page.
 */
import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { login } from '@/common/auth/baseAuth'
import { BasePage } from '@/common/base-components/page/BasePage'
import { rpx } from '@/common/base-core/metrics'
import { nav } from '@/common/base-core/nav'
import { useAppSelector } from '@/common/base-core/store/useAppSelector'
import { colors } from '@/common/base-core/theme'
import { SwipeAction } from '@/common/storesModules/components/SwipeAction'
import { useOneAtATime } from '@/platform/oneAtATime'
import { AddressIcon } from '@/qv/address/components/AddressIcon'
import { Hint } from '@/qv/address/components/Hint'
import { IconButton } from '@/qv/address/components/IconButton'
import { SavedAddress } from '@/qv/address/components/SavedAddress'
import { SkeletonRows } from '@/qv/address/components/SkeletonRows'
import { editParams, handleDelete, hasRoomForAddress } from '@/qv/address/services/addressBook'
import { ADDRESS_PAGES } from '@/qv/address/services/pageNames'
import { useAddressBook } from '@/qv/address/services/useAddressBook'
import { LoadFailed } from '@/qv/common-components/common/common-error-view/LoadFailed'
import { QVIcon } from '@/qv/common-components/common/icons/QVIcon'
import { BottomButton } from '@/qv/stores/components/BottomButton'

/** The customer's address book. */
export default function AddressListPage() {
  const { addressList, state, reload } = useAddressBook()
  // Only shown in the count above the list; whether another address fits is decided by
  // hasRoomForAddress when the button is pressed.
  const addressMaxNumber = useAppSelector(({ oru_address }) => oru_address.addressMaxNumber ?? 10)
  // Disables the add button, and makes an empty list read as a failed load.
  const isReduced = useAppSelector(({ oru_address }) => oru_address.isCustomerApiDemotion)
  // One switch for the whole list; it starts with the contacts visible and is forgotten when the
  // page unmounts.
  const [masked, setMasked] = useState(false)
  // The one row that is swiped open. When B opens while A is open, this becomes B, and a late
  // onClosed from A must not reset it; hence the comparison there with the latest value.
  const [openId, setOpenId] = useState<string>()
  // login gets reload as its callback, so the book can be fetched again for the customer who has
  // signed in.
  const signIn = useOneAtATime(() => login(reload))
  // pageType comes after the spread, so params cannot replace it.
  const edit = useOneAtATime((params: object) =>
    nav.navigateTo(ADDRESS_PAGES.EDIT, { ...params, pageType: 'addressManage' }),
  )

  // The order counts. Waiting comes first, so no verdict is shown before there is an answer, and a
  // guest is asked to sign in even in reduced mode. The last hint is left for a book that loaded
  // and is really empty.
  function withoutAddresses() {
    if (state === 'waiting') return <SkeletonRows count={4} />
    if (state === 'guest') return <Hint text="登录后即可管理收货地址" action="立即登录" onPress={signIn} />
    if (state === 'failed' || isReduced) return <LoadFailed text="地址没有加载出来" onRetry={reload} />
    return <Hint text="您还没有收货地址" />
  }

  // While the skeleton shows, the page takes the surface colour and the top padding of the empty
  // state is left off, so the rows start at the top. A guest gets no footer, and so no way to add
  // an address before signing in.
  return (
    <BasePage
      title="地址管理"
      backgroundColor={addressList.length === 0 && state === 'waiting' ? colors.surface : colors.page}
      showCustomFooter={state !== 'guest'}
      renderFooter={
        <BottomButton
          title="新增收货地址"
          disabled={isReduced}
          onPress={() => hasRoomForAddress() && edit({ add: true })}
        />
      }
    >
      {addressList.length === 0 ? (
        <View style={state !== 'waiting' && styles.empty}>{withoutAddresses()}</View>
      ) : (
        <>
          <View style={styles.titleRow}>
            <Text style={styles.title}>
              我的收货地址 {addressList.length}/{addressMaxNumber}
            </Text>
            <IconButton
              label={masked ? '显示联系人信息' : '隐藏联系人信息'}
              onPress={() => setMasked(!masked)}
            >
              <AddressIcon type={masked ? 'eyeClosed' : 'eye'} color={colors.textSoft} />
            </IconButton>
            <Text style={styles.tip}>左滑可删除</Text>
          </View>
          <View style={styles.card}>
            {addressList.map((address) => (
              <SwipeAction
                key={address.id}
                autoClose
                isOpened={address.id === openId}
                options={[{ text: '删除', style: styles.delete }]}
                onOpened={() => setOpenId(address.id)}
                onClosed={() => setOpenId((open) => (open === address.id ? undefined : open))}
                onButtonClick={() => handleDelete(address)}
              >
                <View style={styles.row}>
                  <SavedAddress address={address} masked={masked} />
                  <IconButton label={`编辑${address.mainAddress}`} onPress={() => edit(editParams(address))}>
                    <QVIcon type="edit" size={34} color={colors.textFaint} />
                  </IconButton>
                </View>
              </SwipeAction>
            ))}
          </View>
        </>
      )}
    </BasePage>
  )
}

/**
 * The card has no background of its own, so its gap of 1 lets the page colour through as a line
 * between the rows, which are painted in the surface colour.
 */
const styles = StyleSheet.create({
  empty: { paddingTop: rpx(240) },
  titleRow: { flexDirection: 'row', alignItems: 'center', height: rpx(92), paddingHorizontal: rpx(32) },
  title: { fontSize: rpx(26), color: colors.textSoft },
  tip: { marginLeft: 'auto', fontSize: rpx(24), color: colors.textFaint },
  card: {
    gap: 1,
    marginHorizontal: rpx(24),
    marginBottom: rpx(24),
    overflow: 'hidden',
    borderRadius: rpx(20),
  },
  delete: { width: rpx(140), backgroundColor: colors.brand },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: rpx(30),
    paddingLeft: rpx(28),
    paddingRight: rpx(16),
    backgroundColor: colors.surface,
  },
})
