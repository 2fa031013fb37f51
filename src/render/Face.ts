import { db } from '../core/db.ts';
import { ResLoader } from '../core/ResLoader.ts';
import type { Animator } from '../engine/Animator.ts';
import type { ClipNotes } from '../engine/Clip.ts';

/** Seconds in which one expression turns into another. */
const FADE = 0.12;

type Moods = NonNullable<ClipNotes['moods']>;

/** What somebody's eyes and mouth do: they go with her movements, or do for a moment what one asks. */
export class Face {
  /** Nothing, if there is no face. */
  animator?: Animator;
  /** Those of the movement, and which of them is on. */
  private moods: Moods = [];
  private mood = '';
  private wishes = 0;

  /**
   * For a movement that begins. Its author may have noted when each expression comes; otherwise the
   * table has some that follow each other. Without any, the face stays as it is.
   */
  follow(animId: string, moods: Moods = []) {
    this.moods = moods.filter(([, mood]) => this.animator?.has(mood));
    this.mood = '';
    if (!this.animator || this.moods.length) return;
    const faces = db.get_anim_to_face_db(animId)?.faceName ?? [];
    if (faces.length) this.cycle(faces, 0);
  }

  /** In every frame of the movement. */
  keepTime(seconds: number) {
    let due = this.mood;
    for (const [start, mood] of this.moods) if (start <= seconds) due = mood;
    if (due === this.mood) return;
    this.mood = due;
    this.wishes++;
    this.animator?.play(due, { fade: FADE });
  }

  /** `onEnd` comes when the expression has run out, but not if another has taken its place. */
  async play(animId: string, onEnd?: () => void) {
    const wish = ++this.wishes;
    const { animator } = this;
    const state = animator && (await addFace(animator, animId));
    if (!state || wish !== this.wishes) return;
    animator.play(state, { fade: FADE, onEnd: (isComplete) => isComplete && onEnd?.() });
  }

  /** Nobody moves it any more. */
  rest() {
    this.moods = [];
    this.wishes++;
  }

  private cycle(faces: string[], i: number) {
    void this.play(faces[i], () => this.cycle(faces, (i + 1) % faces.length));
  }
}

/** The name under which a face knows an expression; nothing, if there is no such clip. */
async function addFace(animator: Animator, animId: string) {
  if (animator.has(animId)) return animId;
  const { path } = db.get_animation_db(animId) ?? {};
  if (!path) return undefined;
  // Every face brings the usual ones along, under the names that they have in all files.
  const [, own = ''] = path.split('#');
  if (animator.has(own)) return own;
  const clip = await ResLoader.fetch(path, 'clip');
  if (clip && !animator.has(animId)) animator.add(animId, clip);
  return clip && animId;
}
