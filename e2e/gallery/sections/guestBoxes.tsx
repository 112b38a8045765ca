/*
 * Renders both guest boxes in titled groups, each with an id and a picture path built here. Their
 * close callback does nothing, so this page does not remove them.
 */
import { NotLoggedInBox, RegisterBox } from '@/common/ad-popup/guest-boxes/GuestBoxes'
import { Group } from '../parts/Group'

/**
 * URLSearchParams percent-encodes the Chinese title and subtitle.
 */
const picture = (title: string, sub: string) =>
  `/pictures/campaign/10406.svg?w=560&h=560&${new URLSearchParams({ tone: 'red', title, sub })}`
const close = () => undefined

/** What invites guests to become members. */
export default function GuestBoxes() {
  return (
    <>
      <Group title="popAdForNotLoggedIn">
        <NotLoggedInBox data={{ id: 'a1', path: picture('会员专享', '登录即享新人礼') }} close={close} />
      </Group>
      <Group title="register">
        <RegisterBox data={{ id: 'a2', path: picture('加入会员', '轻触下方注册') }} close={close} />
      </Group>
    </>
  )
}
