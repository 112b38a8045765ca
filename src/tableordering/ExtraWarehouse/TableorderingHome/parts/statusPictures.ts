import { drawnPicture } from '@/platform/components/CachedImage'

/** Behind the white title of a page about an order. */
export const headerBg = drawnPicture(
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 375 88" preserveAspectRatio="none"><defs><linearGradient id="g" x2="1"><stop stop-color="#c61f2f"/><stop offset="1" stop-color="#e6533f"/></linearGradient></defs><path d="M0 0H375V88H0Z" fill="url(#g)"/></svg>',
)
