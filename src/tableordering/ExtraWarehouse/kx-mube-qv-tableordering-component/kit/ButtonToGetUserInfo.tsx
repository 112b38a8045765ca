import { memo, type ReactNode } from 'react'
import { type GestureResponderEvent, Pressable } from 'react-native'
import { register } from '@/common/base-core/moduleRegistry'
import { useOneAtATime } from '@/platform/oneAtATime'
import { getUserInfoOnRn, setUserInfoStorage, type UserInfo } from './userInfo'

interface ButtonToGetUserInfoProps {
  /** Gets the signed-in user, and is not called for a guest. */
  onClick?(userInfo: UserInfo | GestureResponderEvent): void
  /** Nobody is looked up: `onClick` gets the tap. */
  disable?: boolean
  children?: ReactNode
}

/** Makes its content a button that knows who is signed in. */
export const ButtonToGetUserInfo = memo(function ButtonToGetUserInfo({
  onClick,
  disable = false,
  children,
}: ButtonToGetUserInfoProps) {
  const lookUp = useOneAtATime(async () => {
    const userInfo = await getUserInfoOnRn().catch((error) => console.warn('getUserInfo', error))
    if (!userInfo) return
    await setUserInfoStorage(userInfo).catch((error) => console.warn('setUserInfoStorage', error))
    onClick?.(userInfo)
  })
  return (
    <Pressable role="button" onPress={(event) => (disable ? onClick?.(event) : lookUp())}>
      {children}
    </Pressable>
  )
})

register('tableorderingExtraWarehouseKxmubeqvtableorderingcomponentButtonToGetUserInfo', {
  default: ButtonToGetUserInfo,
})
