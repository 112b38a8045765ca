import { isIOS } from '@/common/base-core/metrics'
import type { AnimationAsset, AnimationData } from '@/platform/components/LottieView'
import { fileCache } from '@/platform/files'
import { embeddedPicture } from '@/platform/pictureType'

/** The name under which the device keeps the picture of an address. */
export function cacheFileName(address: string): string {
  let hash = 0
  for (let index = 0; index < address.length; index++) {
    hash = (31 * hash + address.charCodeAt(index)) % 0x1000000
  }
  const [path] = address.split('?')
  const extension = /\.[^./]*$/.exec(path)?.[0] ?? '.png'
  return `lottie_${hash.toString(16)}${extension}`
}

const isOutside = (asset: AnimationAsset | null) =>
  asset?.e === 0 && asset.p && (asset.u || String(asset.p).startsWith('http'))

async function takeFromDevice(asset: AnimationAsset) {
  const address = `${asset.u ?? ''}${asset.p}`
  const path = `${fileCache.directory}/lottie/${cacheFileName(address)}`
  try {
    if (!(await fileCache.exists(path))) await fileCache.download(address, path)
    // Android's player reads no files.
    if (!isIOS)
      Object.assign(asset, { e: 1, u: '', p: embeddedPicture(path, await fileCache.readBase64(path)) })
  } catch (error) {
    console.warn(`[downloadLottieAssets] 下载失败: ${address}`, error)
  }
  if (isIOS) Object.assign(asset, { u: '', p: path })
}

/** The animation with its outside pictures taken from the device, where each is downloaded once. */
export async function downloadLottieAssets<Data extends AnimationData | undefined>(
  data: Data,
): Promise<Data> {
  if (!Array.isArray(data?.assets)) return data
  const copy = structuredClone(data)
  await Promise.all((copy.assets ?? []).filter(isOutside).map(takeFromDevice))
  return copy
}
