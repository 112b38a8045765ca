/*
 * Checks that a growing list leaves its standing rows alone. Twenty coupons need several frames (6
 * rows, then 9, 12 and so on); `Row` notes its code at each render, so a second drawing would make
 * `drawn` longer than `codes`.
 */
import { render, screen } from '@testing-library/react'
import { Text } from 'react-native'
import { expect, test } from 'vitest'
import { CouponList } from './CouponList'

const drawn: string[] = []

function Row({ code }: { code: string }) {
  drawn.push(code)
  return <Text>{code}</Text>
}

test('a coupon is drawn once, however many join it', async () => {
  const codes = Array.from({ length: 20 }, (_, index) => `R${index}`)
  const list = codes.map((couponCode) => ({ couponCode }))
  render(<CouponList list={list} userInfo={{}} renderRow={({ item }) => <Row code={item.couponCode} />} />)
  await screen.findByText('R19')
  expect(drawn).toEqual(codes)
})
