import { MathUtils, Vector3 } from '../../engine/nodes.ts';
import { IKUpdate } from '../../render/bones/IKUpdate.ts';

const HAND = 'Bip001 L Finger1';
const SHOULDER = 'Bip001 L Clavicle';
/** How quickly the hand follows the finger: almost at once, but without a jump. */
const SPEED = 12;

/** The heroine's left arm follows the player's finger, and swings back into her own movement afterwards. */
export class ReachingArm extends IKUpdate {
  private readonly goal = new Vector3();
  private readonly hand = new Vector3();
  private isWanted = false;
  /** How much of the arm's movement is the player's, from 0 to 1. */
  private share = 0;

  follow(point: Vector3) {
    // From rest it begins at the new place, not on the way from the old one.
    if (this.share < 0.01) this.goal.copy(point);
    else this.goal.lerp(point, 0.5);
    this.isWanted = true;
  }

  letGo() {
    this.isWanted = false;
  }

  override lateUpdate(seconds = 0) {
    const bone = this.node.getObjectByName(HAND);
    this.share = MathUtils.damp(this.share, Number(this.isWanted), SPEED, seconds);
    if (!bone || this.share < 0.01) this.setWorldPos();
    else this.setWorldPos(bone.getWorldPosition(this.hand).lerp(this.goal, this.share));
    super.lateUpdate();
  }

  /** The heroine's bones must be there by now. */
  override awake() {
    this.setStartAndEnd(HAND, SHOULDER);
  }
}
