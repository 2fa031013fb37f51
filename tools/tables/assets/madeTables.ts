import type { Row, TableName } from '../../../src/core/db.ts';
import { facesFor } from './faces.ts';
import { readFacts } from './facts.ts';
import { filesOf } from './files.ts';

const MUSIC = 1;
const EFFECT = 2;
const VOICE = 3;
const VOICES = /^(hello|wonder|letsGo|girl|boy|laugh|fairyG|fairyS|sleep|handUp|chant|cat|pupil)/;

/** The tables of models, clips, figures and sounds: nobody writes them, for they follow from what there is. */
export function madeTables() {
  const facts = readFacts();
  const { movements, figures, sounds } = facts;
  const { modelFiles, clipFiles, borrowed } = filesOf(facts);
  return {
    model_db: sorted(modelFiles).map(([id, resPath]) => ({ id, resPath })),
    animation_db: sorted(clipFiles).map(([id, path]) => ({ id, path })),
    anim_to_face_db: sorted(clipFiles).map(([id]) => {
      const movement = movements[borrowed[id] ?? id];
      // The game looks up a face for whatever it plays, so things have rows, too.
      return { id, faceName: movement ? facesFor(id, movement) : [] };
    }),
    spine_db: sorted(figures).map(([id, clips]) => ({
      id,
      resPath: `res/figures/${id}.json`,
      ...Object.fromEntries(clips.map((clip, i) => [`l${i + 1}`, clip])),
    })),
    sound_db: Object.entries(sounds)
      .filter(([id]) => Number(id))
      .map(([id, { file, loop }]) => ({
        id: Number(id),
        fileName: `res/sounds/${file}`,
        type: loop ? MUSIC : VOICES.test(file) ? VOICE : EFFECT,
      })),
  } satisfies { [Name in TableName]?: Row<Name>[] };
}

function sorted<Thing>(things: Record<string, Thing>) {
  return Object.entries(things).sort(([a], [b]) => (a < b ? -1 : 1));
}
