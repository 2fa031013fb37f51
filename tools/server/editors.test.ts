import { existsSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { CustomEditorSlider } from '../../src/devtools/CustomEditorSlider.ts';
import type { BoneConfig } from '../../src/render/mgrDynamicBone.ts';
import type { Pane } from '../../src/uikit/Pane.ts';
import { openScreens } from '../content/screens.ts';
import { Workshop } from '../content/Workshop.ts';
import { readTuned } from '../tables/assets/tuned.ts';
import { saveServer } from './saveServer.ts';

const MODEL = 'dress_aqua_star';

/** What nobody hears here. */
const silence: unknown = new Proxy(function () {}, {
  // Whatever is read from it is the same thing again, so chains of any length work. Only a
  // conversion to a number or text needs a plain value, and gets 0.
  get: (_, name) => (name === Symbol.toPrimitive ? () => 0 : silence),
  // Without `true` an assignment in a module would throw.
  set: () => true,
  apply: () => silence,
  // `new` on a proxy has to yield an object, and works only because the target is a function that
  // can be constructed itself.
  construct: () => silence as object,
});

/** As a browser does it, which says where a page comes from. */
class Line extends WebSocket {
  constructor(address: string) {
    super(address, { origin: 'http://localhost:5240' });
  }
}

beforeAll(async () => {
  const sound = { AudioContext: silence, GainNode: silence, Audio: silence };
  // Set before any screen is opened, since Node has no audio and code may look for it as soon as
  // it loads.
  Object.assign(globalThis, sound, { WebSocket: Line });
  const workshop = new Workshop();
  await openScreens(workshop);
  workshop.close();
}, 60_000);

/** A skeleton with a skirt of twelve strands. */
async function makeBones() {
  const { Object3D } = await import('three');
  const { Scripts } = await import('../../src/engine/Scripts.ts');
  const { BoneManager } = await import('../../src/render/BoneManager.ts');
  const bone = (name: string, ...children: InstanceType<typeof Object3D>[]) => {
    const node = Object.assign(new Object3D(), { name });
    // `add` returns the node itself. Without children it is not called, as three.js would complain
    // about the missing object.
    return children.length ? node.add(...children) : node;
  };
  // From `qun_1_1` to `qun_12_1`, all hanging from the pelvis.
  const strands = Array.from({ length: 12 }, (_, i) => bone(`qun_${i + 1}_1`));
  return Scripts.add(bone('Bip001', bone('Bip001 Pelvis', ...strands)), new BoneManager());
}

/** The editor of springs, with a model in it. */
async function openEditor(springs: object) {
  const { Container } = await import('pixi.js');
  const { registerClass } = await import('../../src/core/requireModule.ts');
  const { db } = await import('../../src/core/db.ts');
  const { Stage } = await import('../../src/engine/Stage.ts');
  const { mgrDynamicBone } = await import('../../src/render/mgrDynamicBone.ts');
  const { Director } = await import('../../src/ui/Director.ts');
  const { UiPackage } = await import('../../src/uikit/layout/UiPackage.ts');
  const { EditorDynamicBoneElse } = await import('../../src/devtools/EditorDynamicBoneElse.ts');
  const { CustomEditorSlider } = await import('../../src/devtools/CustomEditorSlider.ts');
  const { CustomEntry } = await import('../../src/devtools/CustomEntry.ts');
  const { EditorTools } = await import('../../src/devtools/EditorTools.ts');
  const classes = { EditorDynamicBoneElse, CustomEditorSlider, CustomEntry, EditorTools };
  for (const [name, found] of Object.entries(classes)) registerClass(name, found);
  db.setAllDbs({ model_db: { [MODEL]: { id: MODEL } }, ui_statis_button_db: {} });
  // Fills the object that the manager already has, so that whoever holds it sees the springs too.
  Object.assign(mgrDynamicBone.dynamicEditorData, springs);
  Object.assign(Stage, { root: new Container() });
  UiPackage.has = () => true;
  Director.init();

  const boneManager = await makeBones();
  // Hands over the bones made above instead of loading a model. They have to be in place before
  // `done`, which tells the editor that it can go on.
  class Editor extends EditorDynamicBoneElse {
    protected override createModel(_: string, done: () => void) {
      this.boneManager = boneManager;
      done();
    }
  }
  const editor = new Editor();
  editor.create();
  onTestFinished(() => editor.destroy());
  // The router belongs to the class, not to this editor, so the test can set its port after the
  // editor exists.
  return { editor, boneManager, router: EditorTools.router };
}

test('a slider changes how a skirt swings, and the next start of the game reads it like that', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'tuned-'));
  // With 0 the system picks a free port; the router learns below which one it became.
  const server = await saveServer(0, folder, () => {});
  // The server stops before its folder goes, so that it cannot write into a folder that is no
  // longer there.
  onTestFinished(async () => {
    await server.close();
    rmSync(folder, { recursive: true });
  });
  const { editor, boneManager, router } = await openEditor(readTuned('springs', folder));
  router.port = server.port;
  const tap = { global: { x: 0, y: 0 }, stopPropagation() {} };
  editor.listModels.cellAt(0)?.emit('pointerdown', tap as never);
  editor.listModels.cellAt(0)?.emit('pointertap', tap as never);

  const rows = (editor.propList as Pane).content.children as CustomEditorSlider[];
  // The title carries the value in brackets, so this finds the row only while gravity is still 0.
  // The row is kept, as its title changes below.
  const gravity = rows.find(({ title }) => title === '重力[0]');
  // Nobody is there yet, but from now on he is looked for.
  gravity?.slider.onSlide?.(0.2);
  await vi.waitUntil(() => router.instance);
  // Finer than the slider's steps: 0.301 has to become 0.3 in the title, in the bones and in the
  // file.
  gravity?.slider.onSlide?.(0.301);
  expect(gravity?.title).toBe('重力[0.3]');
  expect(boneManager.configOf(MODEL)?.gBoneConfig.gravity).toBe(0.3);

  // Saving goes through a socket and takes a moment, so the file is waited for.
  await vi.waitUntil(() => existsSync(join(folder, 'tuned/springs.json')));
  const next = readTuned('springs', folder) as Record<string, BoneConfig>;
  expect(next[MODEL].gBoneConfig.gravity).toBe(0.3);
});
