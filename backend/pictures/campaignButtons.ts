import { clamp } from '@/common/base-core/number'
import { escaped, letters } from './svg'

/** The address of a campaign's button with its words. */
export const campaignButton = (width: number, height: number, text: string) =>
  `/pictures/campaignButton/${width}.svg?${new URLSearchParams({ h: String(height), text })}`

/** The id is the button's width. */
export function drawCampaignButton(id: string, wishes: URLSearchParams): string | undefined {
  if (!/^\d+$/.test(id)) return
  const width = clamp(Number(id), 100, 1000)
  const height = clamp(Number(wishes.get('h')) || width / 4, 30, 300)
  const text = wishes.get('text') ?? ''
  const size = Math.min(height * 0.42, (width * 0.8) / Math.max(text.length, 1))
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">
    <defs><linearGradient id="g" x2="0" y2="1"><stop stop-color="#ffe9ae"/><stop offset="1" stop-color="#ffb54a"/></linearGradient></defs>
    <rect width="${width}" height="${height}" rx="${height / 2}" fill="url(#g)"/><rect x="3" y="3" width="${width - 6}" height="${height - 6}" rx="${height / 2 - 3}" fill="none" stroke="#fff" stroke-opacity=".7" stroke-width="2"/>
    <text x="${width / 2}" y="${height / 2 + size * 0.36}" text-anchor="middle" font-size="${size}" font-weight="700" fill="#a32114" ${letters}>${escaped(text)}</text></svg>`
}
