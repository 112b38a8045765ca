export { FloatLayoutBottomBar } from './FloatLayoutBottomBar'
export { FloatLayoutHead } from './FloatLayoutHead'
export { type FloatLayoutProps, FloatLayoutSheet, FloatLayoutSheet as default } from './FloatLayoutSheet'
export { MiniFloatLayout, type MiniFloatLayoutHandle } from './MiniFloatLayout'
