/**
 * Plays a cut-scene with a heroine in it, over and over: `/?film=tanfei_timeline`, and `&girl=3` for another one.
 * Keys: right and left for the next film, up and down for the next girl.
 */
import { CfgLoader } from '../../core/CfgLoader.ts';
import { db } from '../../core/db.ts';
import '../../engine/bringThreeTools.ts';
import { Loop } from '../../engine/Loop.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import type { CutScene } from '../../people/story/CutScene.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import { mgrDynamicBone } from '../../render/bones/mgrDynamicBone.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Story } from '../../ui/Story.ts';
import { stageFilm } from './stageFilm.ts';

const FILMS = Object.keys(import.meta.glob('/res/_unity/res/Conventional/*.json')).map((file) =>
  file.replace(/.*\/|\.json/g, ''),
);
/** Seconds between two showings. */
const PAUSE = 1;

await Promise.all([
  Stage.start(),
  mgrMaterial.loadFromText(),
  mgrDynamicBone.loadEditorData(),
  new Promise((done) => CfgLoader.init(done)),
]);
mgrRole.onLoad();
Loop.start();

const wanted = Object.fromEntries(new URLSearchParams(location.search));
let story = new Story(Stage.root);
let film: CutScene | undefined;

/** Shows the film over and over, until another one is wanted. */
async function show() {
  story.end();
  film?.destroy();
  story = new Story(Stage.root);
  const view = new SceneView();
  view.prepare = (eye) => Daylight.shine(view, { eye });
  for (const old of Stage.root.removeChildren()) old.destroy();
  Stage.root.addChild(view);
  film = stageFilm(view, wanted.film, Number(wanted.girl ?? 1));
  await film.play(story);
  await story.wait(PAUSE);
  void show();
}

const next = (all: string[], now: string, step: number) =>
  all[(all.indexOf(now) + step + all.length) % all.length];
const turn = (step: number) => (wanted.film = next(FILMS, wanted.film, step));
const invite = (step: number) =>
  (wanted.girl = next(Object.keys(db.get_role_db_map()), wanted.girl ?? '1', step));
const KEYS: Record<string, () => void> = {
  ArrowRight: () => turn(1),
  ArrowLeft: () => turn(-1),
  ArrowDown: () => invite(1),
  ArrowUp: () => invite(-1),
};

addEventListener('keydown', ({ key }) => {
  if (!KEYS[key]) return;
  KEYS[key]();
  history.replaceState(null, '', `?${new URLSearchParams(wanted)}`);
  void show();
});

void show();
