import alipay from './icons/alipay.svg'
import balance from './icons/balance.svg'
import cbpay from './icons/cbpay.svg'
import hwpay from './icons/hwpay.svg'
import jdpay from './icons/jdpay.svg'
import orucard from './icons/orucard.svg'
import cloudPay from './icons/unionpay.svg'
import unionpay from './icons/unionpay_yinlian.svg'
import wxpay from './icons/wxpay.svg'
import xpay from './icons/xpay.svg'

const icons: Record<string, string | undefined> = {
  alipay,
  balance,
  cbpay,
  dceppay: xpay,
  hwpay,
  jdpay,
  orucard,
  unionpay,
  wxpay,
  xpay,
}

export const payTypeIcon = (code: string) => icons[code]

/** The small one after the name. */
export const payTypeSubIcons = (code: string) => (code === 'unionpay' ? cloudPay : undefined)
