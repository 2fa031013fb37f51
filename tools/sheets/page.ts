/** Draws girls, clothes, movements, models and places with the game's own code. `npm run sheets` opens it. */
import { Box3, Vector3 } from '../../src/engine/nodes.ts';
import { copyModel } from '../../src/engine/copyModel.ts';
import { Loop, type Phase } from '../../src/engine/Loop.ts';
import { loadModelFile } from '../../src/engine/ModelFile.ts';
import { SceneView } from '../../src/engine/SceneView.ts';
import { Stage } from '../../src/engine/Stage.ts';
import { Daylight } from '../../src/render/Daylight.ts';
import { Heroine, type Look } from '../../src/render/Heroine.ts';
import { HEROINES, LOOKS } from '../../src/render/looks.ts';
import { mgrMaterial } from '../../src/render/mgrMaterial.ts';
import { clipPath, modelPath } from '../../src/render/models.ts';
import { PlaceView } from '../../src/render/PlaceView.ts';
import { VIEWS } from '../../src/render/views.ts';
import { Sheet } from './Sheet.ts';

const UNSEEN: Phase[] = ['clock', 'timers', 'tweens', 'updates', 'animators', 'lateUpdates'];
const COLUMNS = 8;
/** Angles from which one sees somebody. */
const SIDES = [-20, 75, 180];

await Promise.all([Stage.start(1), mgrMaterial.loadFromText()]);
Loop.stop();
Stage.pixi.background.color = '#efe6f6';
const view = Stage.root.addChild(new SceneView());
view.prepare = () => Daylight.shine(view);
view.camera.fov = 24;
const girl = await comeIn();

async function comeIn() {
  const heroine = await Heroine.create();
  if (!heroine) throw new Error('there are no models yet: npm run content');
  return heroine;
}

/** From an angle in degrees, with so many metres from top to bottom. */
function look(angle = -20, height = 0.76, metres = 1.75) {
  const way = (angle / 180) * Math.PI;
  const { camera } = view;
  camera.position.set(Math.sin(way), 0.06, Math.cos(way)).multiplyScalar(metres * 2.35);
  camera.position.y += height;
  camera.lookAt(new Vector3(0, height, 0));
}

/** Plays on without drawing. */
function play(seconds: number) {
  for (let time = 0; time < seconds; time += 1 / 30) Loop.step(1 / 30, UNSEEN);
}

async function dress(look: Look, clip?: string) {
  view.scene.add(girl);
  await girl.dress(look);
  void girl.perform(clip ?? girl.habit('idle'));
  // The clip comes from a file, and hair and skirts need a moment until they hang as they should.
  await new Promise((done) => setTimeout(done, 100));
  play(1.6);
}

/** All girls as they are at home and in the suits of their dreams, from three sides. */
async function heroines(names: string[]) {
  const sheet = new Sheet(COLUMNS, names.length);
  for (const name of names) {
    const { plain, grand } = HEROINES[name];
    for (const [kind, suit] of Object.entries({ plain, grand })) {
      await dress(suit);
      for (const angle of SIDES) {
        look(angle);
        sheet.add(`${name}, ${kind}`);
      }
      look(-20, 1.2, 0.5);
      sheet.add(name);
    }
  }
  return sheet.finish();
}

/** All suits from two sides. */
async function outfits(names: string[]) {
  const sheet = new Sheet(COLUMNS, Math.ceil(names.length / 4));
  for (const name of names) {
    await dress(LOOKS[name]);
    for (const angle of [-20, 160]) {
      look(angle);
      sheet.add(name);
    }
  }
  return sheet.finish();
}

/** Each movement as a strip. */
async function clips(names: string[]) {
  const sheet = new Sheet(COLUMNS, names.length);
  look(-10, 0.85, 2.1);
  for (const name of names) {
    await dress(LOOKS.rose, name);
    const length = (await loadModelFile(clipPath(name)))?.clips[name]?.length ?? 0;
    for (let i = 0; i < COLUMNS; i++) {
      sheet.add(name);
      play(length / COLUMNS);
    }
  }
  return sheet.finish();
}

/** Fairies, flowers, villagers and things: whatever has a file. */
async function models(names: string[]) {
  girl.removeFromParent();
  const sheet = new Sheet(COLUMNS, Math.ceil(names.length / COLUMNS));
  for (const name of names) {
    const file = await loadModelFile(modelPath(name));
    if (!file) continue;
    const model = copyModel(file);
    mgrMaterial.setCartonShader(model, name);
    view.scene.add(model);
    play(1);
    const box = new Box3().setFromObject(model, true);
    const { x, y, z } = box.getSize(new Vector3());
    box.getCenter(model.position).negate();
    look(-20, 0, Math.max(y, Math.hypot(x, z) * 1.6) * 1.15);
    sheet.add(name);
    model.destroy();
  }
  return sheet.finish();
}

/** The places by day and by night, as the game's camera sees them. */
async function places(names: string[]) {
  const sheet = new Sheet(COLUMNS, Math.ceil(names.length / 4));
  view.visible = false;
  for (const name of names) {
    await PlaceView.prepare(name);
    const place = PlaceView.create(name);
    if (!place) continue;
    Stage.root.addChild(place);
    for (const night of [0, 1]) {
      Daylight.night = night;
      sheet.add(name);
    }
    place.destroy();
  }
  return sheet.finish();
}

Object.assign(window, {
  sheets: { heroines, outfits, clips, models, places },
  /** What there is to see, as far as code knows it. */
  names: {
    heroines: Object.keys(HEROINES),
    outfits: Object.keys(LOOKS),
    places: Object.keys(VIEWS),
  },
});
