import { act } from '@testing-library/react'
import { vi } from 'vitest'

type Held = Pick<Animation, 'cancel' | 'onfinish'>

/** Keeps every motion under way until the answer is called, which lets all of them end. */
export function holdMotion(): () => Promise<void> {
  const held = new Set<Held>()
  vi.spyOn(Element.prototype, 'animate').mockImplementation(() => {
    const motion: Held = { onfinish: null, cancel: () => undefined }
    held.add(motion)
    return motion as Animation
  })
  return () =>
    act(async () => {
      const ending = [...held]
      held.clear()
      for (const motion of ending) motion.onfinish?.call(motion as Animation, new Event('finish') as any)
    })
}
