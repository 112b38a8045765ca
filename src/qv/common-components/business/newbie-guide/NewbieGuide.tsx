import { useEffect } from 'react'
import { mountOverlay } from '@/platform/overlay'
import delivery from './delivery.svg'
import { type GuidePicture, GuideScreen } from './GuideScreen'
import scancode from './scancode.svg'
import takeout from './takeout.svg'

const pictures: Record<string, GuidePicture[] | undefined> = {
  delivery: [{ src: delivery, title: '外送到家，三步搞定', text: '确认地址 · 点“+”加购 · 去结算' }],
  takeout: [{ src: takeout, title: '提前点餐，到店即取', text: '选择餐厅 · 点“+”加购 · 凭取餐码取餐' }],
  scancode: [{ src: scancode, title: '扫码点餐，同桌共享', text: '扫描桌码 · 一起加购 · 坐等上菜' }],
}

/** Covers the app the first time that a way of ordering is used on this phone. */
export default function NewbieGuide({ brand }: { brand: 'delivery' | 'takeout' | 'scancode' }) {
  useEffect(() => {
    const imgList = pictures[brand]
    if (imgList) return mountOverlay(<GuideScreen brand={brand} imgList={imgList} />).destroy
  }, [brand])
  return null
}
