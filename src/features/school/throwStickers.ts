import { Timer } from '../../core/Timer.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Stage } from '../../engine/Stage.ts';
import { DropIcon } from '../../ui/tips/DropIcon.ts';
import { effects } from '../../ui/scene/effects.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { Student } from './Student.ts';

const PICTURE = 'res/course_icon/raiseItem1.png';
const COUNT = 4;
/** Seconds from each to the next, and in the air. */
const STEP = 0.3;
const FLIGHT = 0.5;
/** Pixels of the stage: above the desk of the teacher, above the child, and of the arc between them. */
const FROM_BELOW = 100;
const ABOVE = 100;
const ARC = 200;

/** The teacher throws little flowers to a pupil. */
export function throwStickers(student: Student) {
  for (let i = 0; i < COUNT; i++) Timer.callLater(i * STEP, () => throwOne(student), student);
}

function throwOne(student: Student) {
  const { x, y } = student.localToGlobal(0, -ABOVE);
  const from = { x: Stage.width / 2, y: Stage.height - FROM_BELOW };
  const sticker = DropIcon.from(from, PICTURE, 1);
  mgrSound.play('sticker');
  Tweens.tween(sticker)
    .parallel(Tweens.jumpTo(FLIGHT, x, y, ARC, 1), Tweens.tween().to(FLIGHT, { scale: 0.7 }))
    .call(() => effects.play('eff_ui_js_caidai3', { x, y }, { seconds: 1 }))
    .call(() => sticker.putBack())
    .start();
}
