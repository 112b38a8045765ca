export { ExButton } from './ExButton'
export { ThrottleButton } from './ThrottleButton'
export { useThrottle } from './useThrottle'
