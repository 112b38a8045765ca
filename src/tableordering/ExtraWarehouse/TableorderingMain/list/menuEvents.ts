import { FUNCTION_KEY } from '@table/config/popup'

/** What other parts of the app, such as a picture over the menu, may ask of the menu that is on the screen. */
export interface MenuHandlers {
  /** A dish, by its link id. */
  toItem(linkId: string): unknown
  /** 1 a class, 2 a secondary class. */
  toClass(target: { type: number; classId: string }): unknown
  toCardBag(): unknown
  /** Codes of coupon activities, joined by ",". */
  toUseCoupon(couponCodes: string): unknown
  toAddCart(linkId: string): unknown
}

let current: MenuHandlers | undefined

export function eventCreator(handlers: MenuHandlers) {
  current = handlers
}

/** A menu that goes takes only its own handlers along. */
export function eventOff(handlers: MenuHandlers) {
  if (current === handlers) current = undefined
}

export const menuEvents: MenuHandlers = {
  toItem: (linkId) => current?.toItem(linkId),
  toClass: (target) => current?.toClass(target),
  toCardBag: () => current?.toCardBag(),
  toUseCoupon: (couponCodes) => current?.toUseCoupon(couponCodes),
  toAddCart: (linkId) => current?.toAddCart(linkId),
}

/** What a picture over the menu can name in its link, with the parameters that stand there. */
export const onImgClickFnObj: Record<keyof typeof FUNCTION_KEY, (params?: unknown) => unknown> = {
  [FUNCTION_KEY.class](params) {
    const { type, classId } = Object(params)
    return menuEvents.toClass({ type: Number(type), classId: String(classId) })
  },
  [FUNCTION_KEY.item]: (linkId) => menuEvents.toItem(String(linkId)),
  [FUNCTION_KEY.cardBag]: () => menuEvents.toCardBag(),
  [FUNCTION_KEY.useCoupon]: (couponCodes) => menuEvents.toUseCoupon(String(couponCodes)),
  [FUNCTION_KEY.addCart]: (linkId) => menuEvents.toAddCart(String(linkId)),
  /** The picture closes itself. */
  [FUNCTION_KEY.close]: () => undefined,
}
