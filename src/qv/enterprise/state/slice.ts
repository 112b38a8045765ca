import { createAction, createReducer } from '@/common/base-core/store/slice'
import { store } from '@/common/base-core/store/store'
import type { DeliveryAddress, NearestStore } from '@/qv/address/core/wire'
import type {
  ChannelContent,
  EnterpriseRecord,
  MealSubsidy,
  PortalConfigDetail,
  PortalProduct,
  TrialAddress,
} from '@/qv/enterprise/api/wire'
import type { ApplyFormState } from '@/qv/enterprise/other/register/applyForm'
import type { Registration } from '@/qv/enterprise/other/wire'

export const MODULE_NAME = 'ENTERPRISE_DATA'
export const module_name = 'enterprise_data'

/** The company that the customer orders for, and where and when the food is wanted. */
export interface SelectEnterprise
  extends Pick<EnterpriseRecord, 'enterpriseCode' | 'enterpriseName' | 'gbCityCode' | 'cityName'> {
  /** The employer pays a part. */
  enabledEnterprisePay?: boolean
  currentNearestStore?: NearestStore
  /** Which the nearest store was found for. */
  selectedAddress?: DeliveryAddress
  /** 0 is as soon as possible; nothing while the customer has not chosen. */
  bookingTime?: number
}

interface CommunityStore {
  currentStore?: NearestStore
  /** It can be booked. */
  enableBooking?: boolean
}

export interface EnterpriseState {
  bindStatus: boolean
  enterpriseInfo: EnterpriseRecord | null
  selectEnterprise: SelectEnterprise | null
  mealSubsidyBalance: MealSubsidy | null
  /** A company's own application, as the registration page has it. */
  applyStatus: { userCode?: string; registration: Registration } | null
  /** What the customer has written so far, for when the page is opened again. */
  applyData: { userCode?: string; form: ApplyFormState } | null

  cmsData: ChannelContent
  portalConfigDetail: PortalConfigDetail
  portalProductList: PortalProduct[]

  /** The channel runs as that of a community. */
  isCommunity: boolean
  communityEnterprise: EnterpriseRecord | null
  trialAddressList: TrialAddress[]
  selectedAddress: TrialAddress | null
  communityCurrentStore: CommunityStore
  /** In milliseconds; 0 is none. */
  communityBookingTime: number

  // Only callers outside read what follows.
  isVIP: boolean
  enterpriseModules: string[]
  /** A parent with its branches. */
  subEnterpriseInfo: EnterpriseRecord | null
  /** The code that the channel was opened with. */
  enterpriseFromCode: string
  /** An ordinary store and a ZAP store serve the selected address. */
  communityHasTowTypeStore: boolean
}

declare module '@/common/base-core/store/store' {
  interface Slices {
    enterprise_data: EnterpriseState
  }
}

const initialState: EnterpriseState = {
  bindStatus: false,
  isVIP: false,
  enterpriseInfo: null,
  selectEnterprise: null,
  enterpriseModules: [],
  mealSubsidyBalance: null,
  subEnterpriseInfo: null,
  enterpriseFromCode: '',
  applyStatus: null,
  applyData: null,
  cmsData: {},
  portalConfigDetail: {},
  portalProductList: [],
  isCommunity: false,
  communityEnterprise: null,
  trialAddressList: [],
  selectedAddress: null,
  communityCurrentStore: {},
  communityBookingTime: 0,
  communityHasTowTypeStore: false,
}

export const actions = {
  resetEnterpriseData: createAction<void>('RESET_ENTERPRISE_DATA'),
  setEnterpriseData: createAction<Partial<EnterpriseState>>('SET_ENTERPRISE_DATA'),
  setEnterpriseCmsData: createAction<ChannelContent>('SET_ENTERPRISE_CMS_DATA'),
  setEnterpriseStatus: createAction<{ isBind: boolean; isVIP?: boolean }>('SET_ENTERPRISE_STATUS'),
  setEnterpriseInfo: createAction<EnterpriseRecord | null>('SET_ENTERPRISE_INFO'),
  doSetSelectEnterprise: createAction<SelectEnterprise | null>('SET_SELECT_ENTERPRISE'),
  setEnterpriseFromCode: createAction<string>('SET_ENTERPRISE_FROM_CODE'),
  setEnterpriseModules: createAction<string[]>('SET_ENTERPRISE_MODULES'),
  setApplyStatus: createAction<EnterpriseState['applyStatus']>('SET_APPLY_STATUS'),
  setSubEnterpriseInfo: createAction<EnterpriseRecord | null>('SET_SUB_ENTERPRISE_INFO'),
  setPortalConfigDetail: createAction<PortalConfigDetail>('SET_PORTAL_CONFIG_DETAIL'),
  setPortalProductList: createAction<PortalProduct[]>('SET_PORTAL_PRODUCT_LIST'),
  saveApplyData: createAction<EnterpriseState['applyData']>('SAVE_APPLY_DATA'),
  setMealSubsidyBalance: createAction<MealSubsidy | null>('SET_MEAL_SUBSIDY_BALANCE'),
  setCommunityEnterprise: createAction<EnterpriseRecord | null>('SET_COMMUNITY_ENTERPRISE'),
  setTrialAddressList: createAction<TrialAddress[]>('SET_TRIAL_ADDRESS_LIST'),
  setCommunitySelectedAddress: createAction<TrialAddress | null>('SET_COMMUNITY_SELECTED_ADDRESS'),
  setCommunityCurrentStore: createAction<CommunityStore>('SET_COMMUNITY_CURRENT_STORE'),
  setCommunityBookingTime: createAction<number>('SET_COMMUNITY_BOOKING_TIME'),
}

const reducer = createReducer(initialState, (builder) =>
  builder
    .addCase(actions.resetEnterpriseData, () => initialState)
    .addCase(actions.setEnterpriseData, (state, { payload }) => ({ ...state, ...payload }))
    .addCase(actions.setEnterpriseCmsData, (state, { payload }) => ({ ...state, cmsData: payload }))
    .addCase(actions.setEnterpriseStatus, (state, { payload: { isBind, isVIP = false } }) => ({
      ...state,
      bindStatus: isBind,
      isVIP,
    }))
    .addCase(actions.setEnterpriseInfo, (state, { payload }) => ({ ...state, enterpriseInfo: payload }))
    .addCase(actions.doSetSelectEnterprise, (state, { payload }) => ({
      ...state,
      selectEnterprise: payload && { ...state.selectEnterprise, ...payload },
    }))
    .addCase(actions.setEnterpriseFromCode, (state, { payload }) => ({
      ...state,
      enterpriseFromCode: payload,
    }))
    .addCase(actions.setEnterpriseModules, (state, { payload }) => ({ ...state, enterpriseModules: payload }))
    .addCase(actions.setApplyStatus, (state, { payload }) => ({ ...state, applyStatus: payload }))
    .addCase(actions.setSubEnterpriseInfo, (state, { payload }) => ({ ...state, subEnterpriseInfo: payload }))
    .addCase(actions.setPortalConfigDetail, (state, { payload }) => ({
      ...state,
      portalConfigDetail: payload,
    }))
    .addCase(actions.setPortalProductList, (state, { payload }) => ({ ...state, portalProductList: payload }))
    .addCase(actions.saveApplyData, (state, { payload }) => ({ ...state, applyData: payload }))
    .addCase(actions.setMealSubsidyBalance, (state, { payload }) => ({
      ...state,
      mealSubsidyBalance: payload,
    }))
    .addCase(actions.setCommunityEnterprise, (state, { payload }) => ({
      ...state,
      communityEnterprise: payload,
    }))
    .addCase(actions.setTrialAddressList, (state, { payload }) => ({ ...state, trialAddressList: payload }))
    .addCase(actions.setCommunitySelectedAddress, (state, { payload }) => ({
      ...state,
      selectedAddress: payload,
    }))
    .addCase(actions.setCommunityCurrentStore, (state, { payload }) => ({
      ...state,
      communityCurrentStore: payload,
    }))
    .addCase(actions.setCommunityBookingTime, (state, { payload }) => ({
      ...state,
      communityBookingTime: payload,
    })),
)

store.injectReducer({ [module_name]: reducer })

export const getEnterpriseState = () => store.getState().enterprise_data
