import type { Picture } from '@/platform/components/CachedImage'
import { PictureNote, type PictureNoteProps } from './PictureNote'
import { noContentPicture } from './pictures'

interface NoContentProps extends Pick<PictureNoteProps, 'body' | 'showBtnBack' | 'backIcon'> {
  emptyImg?: string | Picture
  emptyDes?: string
}

/** What a campaign's list shows when it is empty. */
export const NoContent = ({ emptyImg, emptyDes, ...note }: NoContentProps) => (
  <PictureNote {...note} picture={emptyImg || noContentPicture} message={emptyDes || '暂无信息'} />
)
