import { Tweens } from '../../core/Tweens.ts';
import { Stage } from '../../engine/Stage.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { Director } from '../Director.ts';
import { LAYERS } from '../Layer.ts';
import { mgrSound } from '../sound/mgrSound.ts';

/** Seconds for which the player may look at a stamp before the callback comes. */
const LOOK = 2;

/**
 * A stamp falls onto its place, and its print flies apart. A picture that is only named is stamped on the
 * middle of the stage, and fades after the callback.
 */
export function playStampEffect(stamp: Picture | string, done?: () => void, delay = 0) {
  if (typeof stamp === 'string') return void stampStage(stamp, done);
  Object.assign(stamp, { visible: true, alpha: 0, scaleX: 3, scaleY: 3 });
  Tweens.tween(stamp)
    .delay(delay)
    .to(0.2, Tweens.PROP.SCALE_ALPHA1)
    .call(() => print(stamp))
    .delay(LOOK)
    .call(() => done?.())
    .start();
}

async function stampStage(src: string, done?: () => void) {
  const stamp = Director.getLayer(LAYERS.prompts).addChild(new Loader());
  stamp.src = src;
  stamp.setXY(Stage.width / 2, Stage.height / 2);
  await stamp.arriving;
  playStampEffect(stamp, () => {
    Tweens.tween(stamp).to(0.2, Tweens.PROP.ALPHA0).removeSelf().start();
    done?.();
  });
}

/** What a stamp leaves in the air. */
function print(stamp: Picture) {
  mgrSound.play('stamp');
  const ghost = new Picture();
  ghost.texture = stamp.texture;
  ghost.resize(stamp.width, stamp.height);
  ghost.position.copyFrom(stamp.position);
  ghost.angle = stamp.angle;
  stamp.parent?.addChild(ghost);
  Tweens.tween(ghost).to(0.2, { scale: 1.4, alpha: 0 }).removeSelf().start();
}
