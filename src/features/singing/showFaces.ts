/*
 * Plays one sound at once and lets short-lived figures appear on randomly drawn spots, with clip
 * and sound both chosen by the kind of occasion.
 */
import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Timer } from '../../core/Timer.ts';
import { Tools } from '../../core/Tools.ts';
import { Spine } from '../../render/Spine.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

const { biaoqing, ui_sahua } = db.SPINE_DB_ID;

/** What flies up from the audience before the stage. */
const FACES = {
  welcome: { figure: biaoqing, clip: 'best', sound: 'cheer' },
  good: { figure: ui_sahua, clip: 'idle', sound: 'cheer' },
  bad: { figure: biaoqing, clip: 'angry', sound: 'laugh' },
} as const;

/** Three to six of them, not quite together. */
export function showFaces(kind: keyof typeof FACES, spots: UiNode[]) {
  const { figure, clip, sound } = FACES[kind];
  mgrSound.play(sound);
  for (const spot of Tools.randomGotArrayDatas(spots, Mathf.random(3, 6))) {
    const show = () => {
      const face = Spine.create(figure);
      // Without a figure this spot stays empty, and the others still get theirs.
      if (!face) return;
      spot.addChild(face).position.set(spot.width / 2, spot.height / 2);
      // The clip does not loop, and its end removes the face, so that faces do not pile up on a
      // spot.
      face.playAnimation(clip, false, () => face.destroy({ children: true }));
    };
    Timer.callLater(Mathf.random(), show, spot);
  }
}
