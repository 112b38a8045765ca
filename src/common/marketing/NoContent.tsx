/*
 * Fills a `PictureNote` with a picture and a message for an empty list, passing the remaining
 * props on unchanged. Empty strings count as missing and give way to the defaults.
 */
import type { Picture } from '@/platform/components/CachedImage'
import emptyBox from '@/qv/common-components/common/common-error-view/img/emptyBox.svg'
import { PictureNote, type PictureNoteProps } from './PictureNote'

interface NoContentProps extends Pick<PictureNoteProps, 'body' | 'showBtnBack' | 'backIcon'> {
  emptyImg?: string | Picture
  emptyDes?: string
}

/** What a campaign's list shows when it is empty. */
export const NoContent = ({ emptyImg, emptyDes, ...note }: NoContentProps) => (
  <PictureNote {...note} picture={emptyImg || emptyBox} message={emptyDes || '暂无信息'} />
)
