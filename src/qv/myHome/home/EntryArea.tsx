import type { ReactNode } from 'react'
import { Pressable, type StyleProp, type ViewStyle } from 'react-native'
import { useOneAtATime } from '@/platform/oneAtATime'
import type { MyEntry } from '@/qv/myHome/entries'

interface EntryAreaProps {
  entry: MyEntry
  /** What is said of the entry beside its name. */
  hint?: string
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Something that leads to one of the page's entries. */
export function EntryArea({ entry, hint, style, children }: EntryAreaProps) {
  const open = useOneAtATime(entry.open)
  return (
    <Pressable
      role="link"
      aria-label={hint ? `${entry.title}，${hint}` : entry.title}
      onPress={open}
      style={style}
    >
      {children}
    </Pressable>
  )
}
