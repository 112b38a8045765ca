/*
 * Lays out the groups and the addresses as text items for a poster, from top to bottom. A running
 * y holds the place of the next text, and each write puts one there and moves y down by its step,
 * so the last y also gives the picture's height.
 */
import { colors } from '@/common/base-core/theme'
import type { Poster, PosterItem } from '@/common/marketing/share/painter'
import type { KeptAddress } from '@/qv/myHome/wire'
import type { informationGroups } from './informationGroups'

const width = 375
const margin = 24

/** The member's information as one long picture. */
export function informationPicture(
  groups: ReturnType<typeof informationGroups>,
  addresses: KeptAddress[],
  madeAt: string,
): Poster {
  const items: PosterItem[] = []
  let y = 44
  const write = (text: string, item: Partial<PosterItem>, step: number) => {
    items.push({ type: 'text', text, x: margin, y, ...item })
    y += step
  }
  write('Torvanel 个人信息', { size: 22, fontWeight: 700, color: colors.text }, 24)
  write(`生成于 ${madeAt}`, { size: 12, color: colors.textFaint }, 40)
  const places = addresses.map(({ mainAddress, supplementalAddress, name, phone }): [string, string] => [
    `${name} ${phone}`,
    `${mainAddress} ${supplementalAddress}`,
  ])
  for (const { title, rows } of groups) {
    write(title, { size: 16, fontWeight: 700, color: colors.brand }, 28)
    for (const [label, value] of rows) {
      // Pushed without moving y, so that the value shares a line with its label. It has to come
      // before write, which steps down.
      items.push({ type: 'text', text: value, x: margin + 90, y, size: 14, color: colors.textSoft })
      write(label, { size: 14, color: '#333' }, 26)
    }
    y += 16
  }
  if (places.length > 0) write('外送地址', { size: 16, fontWeight: 700, color: colors.brand }, 28)
  for (const [who, place] of places) {
    write(who, { size: 14, color: '#333' }, 22)
    const lines = {
      type: 'multiText',
      size: 13,
      color: colors.textSoft,
      width: width - 2 * margin,
      lineHeight: 20,
    } as const
    // The step of 52 holds two lines of 20 and a gap of 12, even when the address fills only one.
    write(place, { ...lines, maxLine: 2 }, 52)
  }
  // One group with two rows and no address takes y from 44 over 68, 108, 136 and 188 to 204, which
  // makes a height of 214.
  return { width, height: y + 10, scale: 2, items, imageType: 'image/png' }
}
