// The widgets of the table's kit, with those that the app's own pages do not use.
import '@tableKit/kit/BasePage'
import '@tableKit/kit/BogoQvLayout'
import '@tableKit/kit/ButtonToGetUserInfo'
import '@tableKit/kit/Confirm'
import '@tableKit/kit/FloatLayoutUseType'
import '@tableKit/kit/Giftoast'
import '@tableKit/kit/Gradient'
import '@tableKit/kit/GradientButton'
import '@tableKit/kit/ImageText'
import '@tableKit/kit/itempriceHooks'
import '@tableKit/kit/ModalSpecial'
import '@tableKit/kit/SpFloatLayout'
import '@tableKit/kit/StatusBar'
import '@tableKit/kit/ToastMask'
import '@tableKit/kit/XAddTag'
import '@tableKit/chooseGiveaways/RoundList'
import { Fragment } from 'react'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { register } from '@/common/base-core/moduleRegistry'

const kit = 'tableorderingExtraWarehouseKxmubeqvtableorderingcomponent'
register(`${kit}Fragment`, { default: Fragment })
register(`${kit}FragmentRn`, { default: Fragment })
register(`${kit}CouponComponentscopyNetworkImageIndexrn`, { default: NetworkImage })
