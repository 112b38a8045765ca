/** The ids of the bundles, which are also their folders' names. */
export const bundleIds = ['QV_MUBE_MKT_COUPON_GROUP', 'QV_Mube_1', 'QV_Mube_Tableorder', 'qv_mube_newinfra']
