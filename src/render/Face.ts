import { db } from '../core/db.ts';
import { ResLoader } from '../core/ResLoader.ts';
import type { Animator } from '../engine/Animator.ts';
import type { ClipNotes } from '../engine/Clip.ts';

/** Seconds in which one expression turns into another. */
const FADE = 0.12;

type Moods = NonNullable<ClipNotes['moods']>;

/** What a girl's eyes and mouth do: they go with her movements, or show for a moment what a caller wants. */
export class Face {
  private mover?: Animator;
  /** Those of the movement, and which of them is on. */
  private moods: Moods = [];
  private mood = '';
  private wishes = 0;

  /** Nothing, if there is no face. Another one takes up the expression. */
  get animator() {
    return this.mover;
  }
  set animator(animator) {
    this.mover = animator;
    this.mood = '';
  }

  /**
   * For a movement that begins. Its author may have noted when each expression comes; otherwise the
   * table has some that follow each other. Without any, the face stays as it is.
   */
  follow(animId: string, moods: Moods = []) {
    this.moods = moods.filter(([, mood]) => this.animator?.has(mood) ?? true);
    this.mood = '';
    if (!this.animator || this.moods.length) return;
    const faces = db.get_anim_to_face_db(animId)?.faceName ?? [];
    if (faces.length) this.cycle(faces, 0);
  }

  /** In every frame of the movement. */
  keepTime(seconds: number) {
    const { moods } = this;
    let due = this.mood;
    for (let i = 0; i < moods.length && moods[i][0] <= seconds; i++) due = moods[i][1];
    if (due === this.mood) return;
    this.mood = due;
    this.wishes++;
    this.animator?.play(due, { fade: FADE });
  }

  /**
   * `onEnd` comes when the expression has run out, but not if another has taken its place. False if it
   * does not even begin.
   */
  async play(animId: string, onEnd?: () => void, fade = FADE) {
    const wish = ++this.wishes;
    const { animator } = this;
    const state = animator && (await addFace(animator, animId));
    if (!state || wish !== this.wishes) return false;
    animator.play(state, { fade, onEnd: (isComplete) => isComplete && onEnd?.() });
    return true;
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
