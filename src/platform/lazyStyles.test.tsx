/*
 * Looks for a striking width in the document's style sheets before and after a style is first
 * read.
 */
import './lazyStyles'
import { render, screen } from '@testing-library/react'
import { StyleSheet, Text } from 'react-native'
import { expect, test } from 'vitest'

const hasRule = () =>
  [...document.styleSheets].some(({ cssRules }) =>
    [...cssRules].some(({ cssText }) => cssText.includes('731px')),
  )

test('a style gets its CSS with its first use, and is the same one ever after', () => {
  const styles = StyleSheet.create({ wide: { width: 731 } })
  expect(hasRule()).toBe(false)
  render(<Text style={styles.wide}>比萨</Text>)
  expect(hasRule()).toBe(true)
  expect(screen.getByText('比萨').style.width).toBe('')
  // The spread finds `wide` only because it stays enumerable when its getter gives way to a plain
  // value.
  expect({ ...styles }.wide).toBe(styles.wide)
})
