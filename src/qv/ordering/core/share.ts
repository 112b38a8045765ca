import { env } from '@/common/base-core/env'
import { store } from '@/common/base-core/store/store'
import { DataControl } from './DataControl'

interface ShareRecord {
  title?: string
  /** Opens the page again in the mini-program. */
  path: string
  imageUrl?: string
  bgImgUrl?: string
  desc: string
}

type ShareExtra = Partial<ShareRecord> & { enterpriseType?: string }

/** What sharing the page hands over; nothing leaves it to the platform. */
export function buildShareRecord(
  page: string,
  type: string,
  extra: ShareExtra = {},
): ShareRecord | undefined {
  const path = `packages/mube-oru-common/start/index?pageName=${page}&isFromShare=true&label=${env.configs.labelName}`
  if (DataControl.isEnterprise()) {
    const { enterpriseType = 'enterprise', ...rest } = extra
    return { path: `${path}&enterpriseType=${enterpriseType}`, desc: '', ...rest }
  }
  if (type !== 'menu') return
  const { qvsharetitle, qvshareimage } = store.getState().initial_data?.cmsData ?? {}
  return { title: qvsharetitle, path, imageUrl: qvshareimage, bgImgUrl: qvshareimage, desc: '' }
}

interface PortalProps {
  isCommunity?: boolean
  cmsData?: Partial<Record<`${'community' | 'enterprise'}Share${'Title' | 'Image'}`, string>>
}

export function portalExtra({ isCommunity, cmsData }: PortalProps): ShareExtra {
  const enterpriseType = isCommunity ? 'community' : 'enterprise'
  const picture = cmsData?.[`${enterpriseType}ShareImage`]
  return {
    title: cmsData?.[`${enterpriseType}ShareTitle`],
    imageUrl: picture,
    bgImgUrl: picture,
    enterpriseType,
  }
}

/** For callers outside: gives a page a share handler, which takes its properties. A company's menu is not for sharing. */
export function shareDecorator({ path }: { path: string }, type: string) {
  return <Page extends object>(page: Page) => {
    if (DataControl.isEnterprise() && type === 'menu') return page
    const onShareAppMessage = (props: PortalProps = {}) =>
      buildShareRecord(path, type, type === 'portal' ? portalExtra(props) : {})
    // A page that is a class has its properties itself, and may be handed an event.
    Object.assign((page as { prototype?: object }).prototype ?? {}, {
      onShareAppMessage(this: { props?: PortalProps }) {
        return onShareAppMessage(this.props)
      },
    })
    return Object.assign(page, { onShareAppMessage })
  }
}
