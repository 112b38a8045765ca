import { ClawMachine } from './claw-machine/ClawMachine'
import { SlotMachine } from './slot-machine/SlotMachine'

/** The machines by which a campaign draws its prizes. */
export { ClawMachine, SlotMachine }

export default { SlotMachine, ClawMachine }
