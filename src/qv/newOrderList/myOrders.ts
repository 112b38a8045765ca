export const ORDER_LIST = '@/qv/newOrderList/home'

/** The content file with the app's five tabs and their buttons. */
export const ORDER_LIST_KEY = 'qvapp'

/** "我的订单", the same from wherever it is opened: with all buttons, and a guest is asked to sign in. */
export const myOrders = { key: ORDER_LIST_KEY, getThird: 'false' }

export const myOrdersLink = `qvapplinkurl://t1/QV_Mube_1/${ORDER_LIST}?${new URLSearchParams(myOrders)}`
