import type { DishPlace } from '@/qv/myHome/LaidTable'

/** Where the pictures of the bill have plates for the member's own dishes. */
export const dishPlaces = {
  greeting: [
    { x: 138, y: 606, size: 226 },
    { x: 302, y: 488, size: 132 },
    { x: 322, y: 690, size: 132 },
  ],
  favourite: [{ x: 188, y: 622, size: 268 }],
  title: [{ x: 246, y: 620, size: 214 }],
  /** On the poster, which is higher than a page; only the long one has room for the last two. */
  poster: [
    { x: 188, y: 478, size: 290 },
    { x: 104, y: 908, size: 128 },
    { x: 272, y: 908, size: 128 },
  ],
} satisfies Record<string, DishPlace[]>
