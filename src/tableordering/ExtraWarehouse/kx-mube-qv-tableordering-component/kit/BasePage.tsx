import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react'
import { BasePage as Frame } from '@/common/base-components/page/BasePage'
import { ypx } from '@/common/base-core/metrics'
import { register } from '@/common/base-core/moduleRegistry'
import { Egg } from './Egg'
import { Loading } from './Loading'

interface BasePageProps extends ComponentProps<typeof Frame> {
  /** Popups and what else does not scroll. */
  renderOutside?: ReactNode
  /** Where its content is to be scrolled to, in screen points. */
  scrollTop?: number
  /** Off: the content stands still. */
  scrollY?: boolean
  pageLoading?: boolean
}

/** The frame of a page at the table. */
export function BasePage({ renderOutside, scrollTop, scrollY = true, pageLoading, ...page }: BasePageProps) {
  const frame = useRef<Frame>(null)
  useEffect(() => {
    if (scrollTop !== undefined) frame.current?.scrollTo(scrollTop)
  }, [scrollTop])
  return (
    <Frame
      {...page}
      ref={frame}
      stopScroll={!scrollY}
      renderModelContent={
        <>
          {renderOutside}
          <Egg customStyle={spot} />
          {pageLoading && <Loading />}
        </>
      }
    />
  )
}

const spot = {
  position: 'absolute',
  top: 0,
  left: '50%',
  zIndex: 101,
  width: ypx(30),
  height: ypx(30),
} as const

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentBasePage', { default: BasePage })
