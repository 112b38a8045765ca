// The widgets of the table's kit, with those that the app's own pages do not use.
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/BasePage'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/BogoQvLayout'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/ButtonToGetUserInfo'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Confirm'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/FloatLayoutUseType'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Giftoast'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/Gradient'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/GradientButton'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/ImageText'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/itempriceHooks'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/ModalSpecial'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/SpFloatLayout'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/StatusBar'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/ToastMask'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/kit/XAddTag'
import '@/tableordering/ExtraWarehouse/kx-mube-qv-tableordering-component/chooseGiveaways/RoundList'
import { Fragment } from 'react'
import { NetworkImage } from '@/common/base-components/NetworkImage'
import { register } from '@/common/base-core/moduleRegistry'

const kit = 'tableorderingExtraWarehouseKxmubeqvtableorderingcomponent'
register(`${kit}Fragment`, { default: Fragment })
register(`${kit}FragmentRn`, { default: Fragment })
register(`${kit}CouponComponentscopyNetworkImageIndexrn`, { default: NetworkImage })
