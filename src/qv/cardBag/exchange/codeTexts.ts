/** A code is exchanged for a coupon; a coupon made of paper is bound to the account. */
export type CodeKind = 'exchange' | 'bind'

export const codeTexts = {
  exchange: {
    title: '兑换优惠券',
    hint: '用兑换码换一张优惠券',
    label: '兑换码',
    place: '请输入兑换码',
    button: '立即兑换',
    done: '兑换成功',
    again: '继续兑换',
  },
  bind: {
    title: '绑定优惠券',
    hint: '把纸质券放进你的账户',
    label: '券码',
    place: '请输入券面上的券码',
    button: '立即绑定',
    done: '绑定成功',
    again: '继续绑定',
  },
} satisfies Record<CodeKind, Record<string, string>>

/** As it is kept: people write codes in groups, in small letters and in wide ones. */
export const plainCode = (written: string) => written.normalize('NFKC').replace(/[\s-]/g, '').toUpperCase()

export const isCode = (code: string) => /^[A-Z0-9]{6,20}$/.test(code)
