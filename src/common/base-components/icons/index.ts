export { Arrow } from './Arrow'
export { EMark } from './EMark'
export { Line } from './Line'
export { X } from './X'
