import { Image } from 'react-native'
import { env } from '@/common/base-core/env'
import { mktApi, type QrCodeRequest } from '@/common/marketing/MktApi'
import type { Poster, PosterItem } from './painter'

type ImageMode = 'scaleToFill' | 'aspectFit'

export interface ShareInfo {
  shareImg?: string
  shareTitle?: string
  shareDesc?: string
}

export interface PosterOptions {
  shareInfo?: ShareInfo
  /** What the poster's mini-program code opens. */
  qrCodeInfo?: Omit<QrCodeRequest, 'width' | 'envVersion'>
  /** A picture of the code; without it one is made for `qrCodeInfo`. */
  qrCode?: string
  showQrCode?: boolean
  /** How many characters of each are shown. */
  titleLength?: number
  descLength?: number
  /** "aspectFit" keeps the picture's ratio, any other fills its place. */
  imageMode?: string
}

export const getShareImageMode = (mode?: string): ImageMode =>
  mode === 'aspectFit' ? 'aspectFit' : 'scaleToFill'

/** The key under which a finished poster is kept. */
export const getPosterStorageName = (storageName = 'SUPER_FAN_POSTER', mode?: string) =>
  storageName + (getShareImageMode(mode) === 'aspectFit' ? '_ASPECT_FIT' : '')

interface Size {
  width: number
  height: number
}

interface ImageInfo extends Size {
  path: string
  orientation: 'up'
  type: ''
  errMsg: string
}

interface ImageQuestion {
  src: string
  success?: (info: ImageInfo) => void
  fail?: (failure: { errMsg: string }) => void
  complete?: (answer: ImageInfo | { errMsg: string }) => void
}

/** The size of a picture. */
export async function getImageInfo({ src, success, fail, complete }: ImageQuestion): Promise<ImageInfo> {
  try {
    const { width, height } = await Image.getSize(src)
    const info = {
      width,
      height,
      path: src,
      orientation: 'up',
      type: '',
      errMsg: 'getImageInfo: ok',
    } as const
    success?.(info)
    complete?.(info)
    return info
  } catch (error) {
    const failure = { errMsg: error instanceof Error ? error.message : String(error) }
    fail?.(failure)
    complete?.(failure)
    throw failure
  }
}

const place = { x: 0, y: 0, width: 260, height: 208 }
const longestMeasuring = 1500

/** Where a picture of this size stands in the place when it keeps its ratio. */
export function fittedInPlace({ width, height }: Size) {
  if (!width || !height) return place
  const scale = Math.min(place.width / width, place.height / height)
  const size = { width: width * scale, height: height * scale }
  return { x: (place.width - size.width) / 2, y: (place.height - size.height) / 2, ...size }
}

async function measured(src: string): Promise<Size> {
  const unknown = { width: 0, height: 0 }
  const late = new Promise<Size>((resolve) => setTimeout(resolve, longestMeasuring, unknown))
  return Promise.race([getImageInfo({ src }).catch(() => unknown), late])
}

/** The picture's item; one that keeps its ratio is measured when its turn comes. */
export function getShareImageItem(src: string, mode?: string) {
  const item: PosterItem = { type: 'arcImage', src, ...place }
  if (getShareImageMode(mode) === 'scaleToFill') return item
  return async (): Promise<PosterItem> => ({ ...item, ...fittedInPlace(await measured(src)) })
}

const cut = (text: string, length: number) => (text.length > length ? `${text.slice(0, length)}...` : text)

const makeCode = (info: PosterOptions['qrCodeInfo'], showBusy: boolean) =>
  mktApi.getQrCode({ ...info, width: 200, envVersion: env.configs.isUat ? 'trial' : 'release' }, showBusy)

interface ComposedPoster extends Poster {
  /** The code that it was to have could not be made. */
  lacksCode: boolean
}

/** Lays out the poster: the campaign's picture over its name, and beside that the code that leads there. */
export async function composePoster(
  { shareInfo = {}, qrCodeInfo, qrCode, showQrCode = true, ...options }: PosterOptions,
  { showBusy }: { showBusy: boolean },
): Promise<ComposedPoster> {
  const { titleLength = 8, descLength = 11, imageMode } = options
  const { shareImg = '', shareTitle = '', shareDesc = '' } = shareInfo
  const code = showQrCode ? qrCode || (await makeCode(qrCodeInfo, showBusy))?.body : undefined
  const color = '#231E1F'
  return {
    width: 260,
    height: 286,
    imageType: 'image/png',
    lacksCode: showQrCode && !code,
    items: [
      getShareImageItem(shareImg, imageMode),
      { type: 'text', text: cut(shareTitle, titleLength), color, size: 16, x: 16, y: 244 },
      { type: 'text', text: cut(shareDesc, descLength), color, size: 12, x: 16, y: 266 },
      ...(code ? [{ type: 'image', src: code, x: 196, y: 220, width: 48, height: 48 } as const] : []),
    ],
  }
}
