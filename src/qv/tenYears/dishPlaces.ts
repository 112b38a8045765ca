import type { DishPlace } from '@/qv/myHome/LaidTable'

/** Where the pictures of the report have plates for the member's own dishes. */
export const dishPlaces = {
  companion: [
    { x: 94, y: 556, size: 194 },
    { x: 292, y: 446, size: 116 },
  ],
  favourite: [{ x: 188, y: 612, size: 248 }],
  earned: [{ x: 258, y: 664, size: 206 }],
} satisfies Record<string, DishPlace[]>
