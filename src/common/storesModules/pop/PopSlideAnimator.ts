/*
 * Animates a sheet through two values between 0 and 1, one for rising and one for moving left.
 * style ties both to transforms, and in and out run them independently.
 */
import { Animated, Easing } from 'react-native'
import { getSystemInfo } from '@/common/base-core/metrics'
import { wantsMotion } from '@/platform/motion'

type Way = 'pop' | 'slide'

/** Raises a sheet from below the screen, and moves it to the left for one that comes from the right. */
export class PopSlideAnimator {
  $pop = new Animated.Value(0)
  $slide = new Animated.Value(0)
  windowWidth = getSystemInfo().windowWidth ?? 0
  windowHeight = getSystemInfo().windowHeight ?? 0

  /**
   * At a window height of 800, a $pop of 0.5 puts the sheet 400 below its final place.
   */
  style() {
    const between = (value: Animated.Value, outputRange: number[]) =>
      value.interpolate({ inputRange: [0, 1], outputRange })
    return {
      transform: [
        { translateY: between(this.$pop, [this.windowHeight, 0]) },
        { translateX: between(this.$slide, [0, -this.windowWidth]) },
      ],
    }
  }

  in(way: Way, { delay = 0 } = {}, done?: () => void) {
    this.play(way, { toValue: 1, delay, easing: Easing.in(Easing.ease) }, done)
  }

  /**
   * Options are accepted but not used, so leaving starts without a delay.
   */
  out(way: Way, _options?: object, done?: () => void) {
    this.play(way, { toValue: 0, easing: Easing.out(Easing.ease) }, done)
  }

  private play(
    way: Way,
    config: Pick<Animated.TimingAnimationConfig, 'toValue' | 'delay' | 'easing'>,
    done?: () => void,
  ) {
    // Without motion the duration is 0, yet the animation still runs, so done is called either
    // way.
    const duration = wantsMotion() ? 200 : 0
    const value = way === 'pop' ? this.$pop : this.$slide
    Animated.timing(value, { ...config, duration, useNativeDriver: false }).start(() => done?.())
  }
}
