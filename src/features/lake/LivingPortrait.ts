import { db } from '../../core/db.ts';
import { MathUtils } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import { GALA } from './gala.ts';

/** Pixels, as large as the painted portrait whose place it takes. */
const SIZE = { width: 150, height: 222 };
/** Metres above the ground that one sees at the lower edge, and from there to the upper one. */
const FROM = 0.884;
const METRES = 0.716;
/** The camera's field of view, in degrees: from that edge to this one. */
const FIELD = 14;

/** What the painted portrait shows of the heroine's suit. */
function galaOf(roleId: number) {
  const suitId = db.get_role_db(roleId)?.suitId ?? 0;
  const partIds = db.get_suit_db(suitId)?.partIds ?? [];
  return partIds.filter((partId) => GALA.includes(db.get_part_db(partId)?.type ?? 0));
}

/** A girl in a picture, who stands there and breathes. One sees her as soon as she is dressed. */
export class LivingPortrait extends SceneView {
  readonly girl: RoleAvatar;

  constructor(roleId: number) {
    super(undefined, SIZE);
    this.girl = new RoleAvatar(roleId, undefined, galaOf(roleId));
    this.scene.add(this.girl);
    this.prepare = () => Daylight.shine(this, { isPainted: true });
    const half = METRES / 2;
    this.camera.fov = FIELD;
    this.camera.position.set(0, FROM + half, half / Math.tan(MathUtils.degToRad(FIELD / 2)));
  }

  /** Out of the suit, into her own clothes. */
  dressForHome() {
    for (const type of GALA) void this.girl.setDefaultByType(type);
  }

  /** The girl's body is borrowed, and goes back before the scene ends. */
  override destroy() {
    this.girl.destroy();
    super.destroy();
  }
}
