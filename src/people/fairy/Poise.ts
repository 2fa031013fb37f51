import { MathUtils, Vector3, type Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';

/** How quickly the body of a fairy follows, as parts of the way in a second. */
const TURN = 7;
const LEAN = 5;
/** How many radians she leans, for each radian that she turns and each metre that she sinks in a second. */
const BANK = 0.16;
const DIVE = 0.25;
const MOST = 0.45;
/** Metres a second above which she did not fly, but was put somewhere else. */
const LEAP = 8;

const way = new Vector3();

/**
 * Gives weight to a fairy who flies. Her node may turn at once; her body comes round softly, leans into
 * the turn, and lowers its head on the way down.
 */
export class Poise extends Script {
  declare node: Object3D;
  private readonly before = new Vector3();
  /** Where her body looks. */
  private heading = 0;

  constructor(private readonly body: Object3D) {
    super();
  }

  override start() {
    this.settle();
  }

  override update(seconds: number) {
    const { node, body, before } = this;
    way.subVectors(node.position, before).divideScalar(seconds);
    before.copy(node.position);
    if (way.length() > LEAP) return this.settle();

    const behind = MathUtils.euclideanModulo(node.rotation.y - this.heading + Math.PI, 2 * Math.PI);
    const turn = (behind - Math.PI) * (1 - Math.exp(-TURN * seconds));
    this.heading += turn;
    const soft = 1 - Math.exp(-LEAN * seconds);
    const speed = Math.min(1, Math.hypot(way.x, way.z));
    const bank = (-BANK * speed * turn) / seconds;
    const { rotation } = body;
    rotation.y = this.heading - node.rotation.y;
    rotation.z += (MathUtils.clamp(bank, -MOST, MOST) - rotation.z) * soft;
    rotation.x += (MathUtils.clamp(-DIVE * way.y, -MOST, MOST) - rotation.x) * soft;
  }

  private settle() {
    this.before.copy(this.node.position);
    this.heading = this.node.rotation.y;
    this.body.rotation.set(0, 0, 0);
  }
}
