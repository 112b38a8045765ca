/** The machines by which a campaign draws its prizes. */
export { ClawMachine } from './claw-machine/ClawMachine'
export { PrizeWheel } from './prize-wheel/PrizeWheel'
export { SlotMachine } from './slot-machine/SlotMachine'
