/*
 * Puts the press handling on an outer area and leaves the tick box inside as a mere picture of the
 * value.
 */
import { Pressable } from 'react-native'
import { useThrottle } from '@/common/base-components/buttons'
import { classStyles } from '@/common/base-core/styleClasses'
import { Button, type ButtonProps } from './Button'
import { PopAnimation } from './PopAnimation'

/** The tick box with a click area around it; it pops each time it is ticked. */
export function AnimateButton(props: ButtonProps) {
  const { value = false, onClick, enableThrottle = true, wait, className, style, ...look } = props
  const throttled = useThrottle(onClick, wait)
  // Without onClick the box draws no Pressable of its own. Ticking mounts a new PopAnimation
  // around it, which is why each tick pops; unticking removes it without motion.
  const box = <Button {...look} value={value} />
  return (
    <Pressable
      role="checkbox"
      aria-checked={value}
      accessibilityLabel={props.accessibilityLabel}
      style={[classStyles(className), style]}
      onPress={enableThrottle ? throttled : onClick}
    >
      {value ? (
        <PopAnimation isShow showDuration={300} scale={1.1}>
          {box}
        </PopAnimation>
      ) : (
        box
      )}
    </Pressable>
  )
}
