export { AnimateButton } from './AnimateButton'
export { Button } from './Button'
export { Check } from './Check'
