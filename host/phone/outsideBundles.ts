interface OutsideBundle {
  name: string
  /** The titles of the pages that the app links to. */
  pages: Record<string, string | undefined>
}

/** Bundles that other teams make. A real phone has them; this one shows what was asked of them. */
export const outsideBundles = new Map<string, OutsideBundle>([
  [
    'QV_Mube_Receipt',
    { name: '电子发票', pages: { receiptSubmitReceipt: '申请开票', receiptMallOrderList: '商城订单开票' } },
  ],
  [
    'QV_Mube_SocicalMall',
    { name: '礼品卡商城', pages: { '@/qv/socialMall/newGiftCard/home': '余额与礼品卡' } },
  ],
  [
    'QV_MUBE_VMALL',
    {
      name: 'V金商城',
      pages: {
        publicPaymentHome: '商城收银台',
        '@/qv/vmall/mall/productDetail': '商品详情',
        '@/qv/vmall/order/Detail': '商城订单详情',
        '@/qv/vmall/order/ExpressInfo': '物流信息',
      },
    },
  ],
])
