// What only callers outside the app ask for. It comes soon after the first page.
import '@/qv/ordering/discount/couponClaimComponents'
import '@/qv/ordering/menu/cube/cubeService'
import './arrivalReminder'
import './detailLock'
import './foodDetail'
import './slices'
import './superComboPrices'
