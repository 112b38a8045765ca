import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { nav } from '@/common/base-core/nav'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { Link } from './wire'

interface LinkAreaProps {
  link?: Link | null
  /** What a customer would call it. */
  label: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Something that the editors have given a place to lead to. */
export function LinkArea({ link, label, style, children }: LinkAreaProps) {
  const open = useOneAtATime(async () => {
    if (link) await nav.navigateWithAction(link)
  })
  return (
    <Pressable role="link" aria-label={label} onPress={open} style={style}>
      {children}
    </Pressable>
  )
}
