/** Draws girls, clothes, movements, cut-scenes, models and places with the game's own code. `npm run sheets` opens it. */
import { stageFilm } from '../../src/devtools/preview/stageFilm.ts';
import { CfgLoader } from '../../src/core/CfgLoader.ts';
import { db } from '../../src/core/db.ts';
import { Box3, Vector3 } from '../../src/engine/nodes.ts';
import '../../src/engine/bringThreeTools.ts';
import { copyModel } from '../../src/engine/copyModel.ts';
import { GameFiles } from '../../src/engine/GameFiles.ts';
import { Loop, type Phase } from '../../src/engine/Loop.ts';
import { SceneView } from '../../src/engine/SceneView.ts';
import { Stage } from '../../src/engine/Stage.ts';
import { PartType } from '../../src/people/heroine/PartType.ts';
import { mgrRole } from '../../src/people/heroine/mgrRole.ts';
import { RoleAvatar } from '../../src/people/heroine/RoleAvatar.ts';
import { Daylight } from '../../src/render/light/Daylight.ts';
import { mgrDynamicBone } from '../../src/render/bones/mgrDynamicBone.ts';
import { mgrMaterial } from '../../src/render/materials/mgrMaterial.ts';
import { Model } from '../../src/render/Model.ts';
import { PlaceView } from '../../src/render/PlaceView.ts';
import { VIEWS } from '../../src/render/views.ts';
import { Story } from '../../src/ui/Story.ts';
import { Sheet } from './Sheet.ts';

/** Who shall be seen, and in which suit. */
interface Wish {
  role?: number;
  suit?: number;
}

const UNSEEN: Phase[] = ['clock', 'timers', 'tweens', 'updates', 'animators', 'lateUpdates'];
const COLUMNS = 8;
/** Angles from which one sees a girl. */
const SIDES = [-20, 75, 180];
/** The one cut of hair that no heroine has by nature: 苹果短发. */
const BOB = { id: 1, hair: [11015] };

await Promise.all([
  Stage.start(1),
  mgrMaterial.loadFromText(),
  mgrDynamicBone.loadEditorData(),
  new Promise((done) => CfgLoader.init(done)),
]);
mgrRole.onLoad();
Loop.stop();
Stage.pixi.background.color = '#efe6f6';
const view = Stage.root.addChild(new SceneView());
view.prepare = (eye) => Daylight.shine(view, { eye });
view.camera.fov = 24;
let girl: RoleAvatar | undefined;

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
  for (let time = 0; time < seconds; time += 1 / 60) Loop.step(1 / 60, UNSEEN);
}

/** A girl in her own clothes, or with these parts. */
async function invite(roleId: number, partIds: number[] = [], animId?: string) {
  girl?.destroy();
  girl = new RoleAvatar(roleId, undefined, partIds);
  view.scene.add(girl);
  // The clip may have to be made first.
  let hasBegun = !animId;
  if (animId) girl.playAnimation(animId, { fade: 0, onStart: () => (hasBegun = true) });
  while (girl.bLoading || !hasBegun) {
    await new Promise((done) => setTimeout(done, 20));
    Loop.step(1 / 30, UNSEEN);
  }
  girl.boneManager?.rest();
  // Hair and skirts need a moment until they hang as they should.
  play(animId ? 0.05 : 1.6);
}

/** All girls as they are at home and in the suits of their dreams, from three sides. */
async function heroines(names: string[]) {
  const sheet = new Sheet(COLUMNS, names.length);
  for (const name of names) {
    const { id, suitId } = roles[name];
    for (const partIds of [[], db.get_suit_db(suitId)?.partIds]) {
      await invite(id, partIds);
      for (const angle of SIDES) {
        look(angle);
        sheet.add(name);
      }
      look(-20, 1.2, 0.5);
      sheet.add(name);
    }
  }
  return sheet.finish();
}

/** All suits from two sides, each on the girl who dreams of it, or on the one who is asked for. */
async function outfits(names: string[], { role }: Wish) {
  const sheet = new Sheet(COLUMNS, Math.ceil(names.length / 4));
  for (const name of names) {
    const { id, partIds } = suits[name];
    const dreamer = Object.values(roles).find(({ suitId }) => suitId === id);
    await invite(role ?? dreamer?.id ?? 1, partIds);
    for (const angle of [-20, 160]) {
      look(angle);
      sheet.add(name);
    }
  }
  return sheet.finish();
}

/** What is worn on heads and backs, with every hairdo there is, from the front and from behind. */
async function hats(names: string[]) {
  const girls = [...Object.values(roles).map(({ id }) => ({ id, hair: [] })), BOB];
  const sheet = new Sheet(girls.length, names.length * 2);
  for (const name of names) {
    for (const { id, hair } of girls) {
      await invite(id, [...hair, worn[name].id]);
      for (const angle of [-24, 156]) {
        look(angle, 1.2, 0.9);
        sheet.add(name);
      }
    }
  }
  return sheet.finish();
}

/** Each movement as three strips: from the front, the side and behind. */
async function clips(names: string[], { role = 1, suit = 0 }: Wish) {
  const sheet = new Sheet(COLUMNS, names.length * SIDES.length);
  for (const name of names) {
    for (const angle of SIDES) {
      look(angle, 0.85, 2.1);
      await invite(role, db.get_suit_db(suit)?.partIds, name);
      const length = girl?.baseBody?.getAnimationDuration(name) ?? 0;
      for (let i = 0; i < COLUMNS; i++) {
        sheet.add(`${name} ${((i * length) / COLUMNS).toFixed(1)}`);
        play(length / COLUMNS);
      }
    }
  }
  return sheet.finish();
}

/** Each cut-scene in two rows, from its first picture to its last. */
async function films(names: string[]) {
  const sheet = new Sheet(COLUMNS, names.length * 2);
  girl?.destroy();
  for (const name of names) {
    const film = stageFilm(view, name, 1);
    void film.play(new Story(view));
    while (!film.director.elapsedTime) {
      await new Promise((done) => setTimeout(done, 20));
      Loop.step(1 / 30, UNSEEN);
    }
    for (let i = 0; i < COLUMNS * 2; i++) {
      sheet.add(`${name} ${film.director.elapsedTime.toFixed(1)}`);
      play((film.director.endTime - 0.1) / (COLUMNS * 2 - 1));
    }
    film.destroy();
    for (const model of [...view.scene.children]) if (model instanceof Model) model.destroy();
  }
  return sheet.finish();
}

/** Puts a model into the scene, for the caller to destroy. */
async function addModel(name: string) {
  const file = await GameFiles.model(`res/models/${name}.glb`);
  if (!file) return undefined;
  const model = copyModel(file);
  mgrMaterial.setCartonShader(model, name);
  view.scene.add(model);
  play(1);
  return model;
}

/** Fairies, flowers, villagers and things: whatever has a file. */
async function models(names: string[]) {
  girl?.destroy();
  const sheet = new Sheet(COLUMNS, Math.ceil(names.length / COLUMNS));
  for (const name of names) {
    const model = await addModel(name);
    if (!model) continue;
    const box = new Box3().setFromObject(model, true);
    const { x, y, z } = box.getSize(new Vector3());
    box.getCenter(model.position).negate();
    look(-20, 0, Math.max(y, Math.hypot(x, z) * 1.6) * 1.15);
    sheet.add(name);
    model.destroy();
  }
  return sheet.finish();
}

/** Fairies from nearby, from the front, the side and behind. */
async function fairies(names: string[]) {
  girl?.destroy();
  const sheet = new Sheet(COLUMNS, Math.ceil(names.length / 2));
  for (const name of names) {
    const model = await addModel(name);
    if (!model) continue;
    look(-14, 0.385, 0.36);
    sheet.add(name);
    for (const angle of SIDES) {
      look(angle, 0.27, 0.72);
      sheet.add(name);
    }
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

/** Tables by the names that one knows. */
const byName = <Row extends { name: string }>(rows: Record<number, Row>) =>
  Object.fromEntries(Object.values(rows).map((row) => [row.name, row]));
const roles = byName(db.get_role_db_map());
const suits = byName(db.get_suit_db_map());
const hatsAndCapes = Object.values(db.get_part_db_map()).filter(({ type }) =>
  [PartType.headDec, PartType.backDec].includes(type),
);
const worn = Object.fromEntries(hatsAndCapes.map((part) => [part.modelId[0], part]));

Object.assign(window, {
  sheets: { heroines, outfits, hats, clips, films, fairies, models, places },
  /** What there is to see, as far as code knows it. */
  names: {
    heroines: Object.keys(roles),
    outfits: Object.keys(suits),
    hats: Object.keys(worn),
    places: Object.keys(VIEWS),
  },
});
