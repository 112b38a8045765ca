import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { CachedImage } from './CachedImage'

test('a picture that did not come for want of a network comes with it', async () => {
  render(<CachedImage source={{ uri: 'https://pictures.example/pizza.png' }} accessibilityLabel="比萨" />)
  const picture = screen.getByAltText('比萨')
  await vi.waitFor(() => expect(picture.getAttribute('src')).toBeTruthy())
  fireEvent.error(picture)
  picture.removeAttribute('src')
  window.dispatchEvent(new Event('online'))
  expect(picture.getAttribute('src')).toBe('https://pictures.example/pizza.png')
})
