export { type FloatLayoutProps, FloatLayoutSheet as default } from './FloatLayoutSheet'
export { MiniFloatLayout, type MiniFloatLayoutHandle } from './MiniFloatLayout'
