import { useState } from 'react'

const noAd: Record<string, unknown> = {}

/** The ad at the wallet's foot, for callers outside: there is none. */
export function useGetAd() {
  const [imageInfo, setImageInfo] = useState<Record<string, unknown>>({})
  return [noAd, imageInfo, setImageInfo] as const
}
