import { expect, onTestFinished, test, vi } from 'vitest'
import { hasWish, readRemarkConfig, withoutWish, withWish } from './remarkText'
import { timeText } from './timeText'

const at = (time: string) => +new Date(`2026-06-${time}:00`)

test.each([
  ['for now', '10T12:00', 0, 0, '预计12:35'],
  ['for now, arriving after midnight', '10T23:40', 0, 0, '预计明天 00:15'],
  ['for now with a range', '10T12:00', 0, 10, '预计12:25~12:45'],
  ['booked', '10T12:00', at('10T18:30'), 0, '今天 18:30'],
  ['booked with a range', '10T12:00', at('11T12:00'), 15, '06月11日 11:45~12:15'],
  ['booked with a range that passes midnight', '10T12:00', at('10T23:55'), 15, '今天 23:55'],
  ['booked for later', '10T12:00', at('13T12:00'), 0, '06月13日 12:00'],
])('the time of an order %s', (_case, now, bookingTime, range, text) => {
  vi.setSystemTime(at(now))
  onTestFinished(() => void vi.useRealTimers())
  expect(timeText({ now: at(now), bookingTime, range, minutes: 35 })).toBe(text)
})

test.each([
  ['', '不要辣'],
  ['快点', '快点，不要辣'],
  ['快点，', '快点，不要辣'],
  ['不要辣，快点', '不要辣，快点'],
  ['不要辣椒粉', '不要辣椒粉，不要辣'],
])('a wish joins the remark "%s" once', (remark, joined) => {
  expect(withWish(remark, '不要辣')).toBe(joined)
})

test('taking a wish back leaves what the customer wrote', () => {
  const rest = withoutWish('不要辣椒粉，不要辣，快点', '不要辣')
  expect([rest, hasWish(rest, '不要辣')]).toEqual(['不要辣椒粉，快点', false])
})

test.each([undefined, '{', 'null', '{"tags":"x","maxLength":-1,"hiddenRemark":{}}'])(
  'the remark page has usable settings for %s',
  (json) => {
    expect(readRemarkConfig(json)).toEqual({ hiddenRemark: '有什么需要请告诉我们', maxLength: 50, tags: [] })
  },
)
