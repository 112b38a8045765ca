import { ex_config } from '@/qv/storePortal/config'
import type { PortalItem } from '@/qv/storePortal/wire'
import { PictureSwiper } from './PictureSwiper'

export const SlideShow = ({ items }: { items: PortalItem[] }) => (
  <PictureSwiper items={items} report={ex_config.slideshow} width={351} height={200} />
)
