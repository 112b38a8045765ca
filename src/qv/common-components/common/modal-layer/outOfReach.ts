/** For the content of a layer that is leaving: the second tap of a double one must not do its work again. */
export const outOfReach = (isLeaving: boolean) => ({ inert: isLeaving })
