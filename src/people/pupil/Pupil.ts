import { db } from '../../core/db.ts';
import { Container } from '../../engine/nodes.ts';
import { Spine } from '../../render/Spine.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { Loader } from '../../uikit/Loader.ts';
import { STUDENT_SOUND } from './STUDENT_SOUND.ts';

/** The size of the shadow on which a pupil stands. */
const SHADOW = { width: 94, height: 35 };

/** A pupil as one sees and hears her: on her shadow, with her feet at 0, 0. Screens say what she does. */
export class Pupil extends Container {
  /** Missing if the tables do not know her. Then only her shadow is there. */
  private readonly spine?: Spine;
  private readonly sex: number;

  /** The figure `standIn` is shown for a pupil whom the tables do not know. */
  constructor(roleId: number, standIn?: string) {
    super();
    const row = db.get_course_role_db(roleId);
    const shadow = this.addChild(new Loader());
    shadow.src = 'res/course_icon/yingzi.png';
    shadow.resize(SHADOW.width, SHADOW.height);
    this.sex = row?.sex ?? 0;
    const spineId = row?.spineId ?? standIn;
    this.spine = spineId ? Spine.create(spineId) : undefined;
    if (this.spine) this.addChild(this.spine);
  }

  get facesRight() {
    return !this.spine || this.spine.scale.x > 0;
  }
  set facesRight(facesRight: boolean) {
    if (this.spine) this.spine.scale.x = facesRight ? 1 : -1;
  }

  /** One of `E_COURSE_ANI`, or any other clip of the figure. The end is only told if it does not repeat. */
  playAnimation(name: string, loop = true, done?: () => void, rate = 1) {
    this.spine?.playAnimation(name, loop, done, rate);
  }

  /** Hangs a picture on one of her bones, such as an armband. It stays until it is destroyed. */
  hang(bone: string, src: string, size: number) {
    const picture = new Loader();
    Object.assign(picture, { width: size, height: size, src });
    this.spine?.hang(bone, picture);
    return picture;
  }

  /** A sound in her own voice, if there is one for it. */
  playSound(key: string) {
    const soundId = STUDENT_SOUND[this.sex][key];
    if (soundId) mgrSound.play(soundId);
  }
}
