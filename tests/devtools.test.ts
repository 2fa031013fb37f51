/*
 * Uses the editors as a developer would, with shortcuts, searches, lists and sliders, and checks
 * that tuned values outlast the game in which they were set. Developer wraps a Player and turns
 * these actions into single calls. The way of a value is always slider, editor, save server, file,
 * and then a second Player who reads that file at the start; the test of a single bone stays
 * within one game and compares two editors instead. Saving needs the router to have found its
 * server, so the tests wait for router.instance before the change or the shortcut that counts.
 */
import { expect, inject, test } from 'vitest';
import type { CustomEditorSlider } from '../src/devtools/CustomEditorSlider.ts';
import type { DebugMain } from '../src/devtools/DebugMain.ts';
import type { EditorTools } from '../src/devtools/EditorTools.ts';
import type { mgrDynamicBone } from '../src/render/bones/mgrDynamicBone.ts';
import type { mgrMaterial } from '../src/render/materials/mgrMaterial.ts';
import type { Input } from '../src/uikit/Input.ts';
import type { List } from '../src/uikit/List.ts';
import type { Pane } from '../src/uikit/Pane.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { Player } from './Player.ts';

const MODEL = 'dress_aqua_star';

/** As a developer at his desk: with keys, and with a server for what he tunes. */
class Developer {
  private constructor(readonly player: Player) {}

  static async begin() {
    const player = await Player.comeHome(undefined, { resolution: 1 });
    // The port comes from the setup of the test run and must be set before the first change, as
    // that is when the router looks for its server.
    player.manager<typeof EditorTools>('EditorTools').router.port = inject('saver');
    return new Developer(player);
  }

  /**
   * Derives the key from the code: KeyQ gives q, Digit1 gives 1. The event is made with the
   * constructor of the game's own window, so that instanceof holds there, and it bubbles, so that
   * listeners further up hear it.
   */
  press(code: string, more: KeyboardEventInit = {}, target: EventTarget = this.page.body) {
    const key = code.replace(/^(Key|Digit)/, '').toLowerCase();
    const { KeyboardEvent } = this.page.defaultView as Window & typeof globalThis;
    target.dispatchEvent(new KeyboardEvent('keydown', { code, key, bubbles: true, ...more }));
  }

  /** Taps an entry of a list by its place. */
  async choose(panel: string, list: string, index: number) {
    // Looks the cell up anew on each try, because a list may fill late or replace its cells after
    // a search.
    const find = () => this.player.see<List>(panel, list).cellAt(index);
    await this.player.until(find, `${panel} has nothing in ${list}`);
    await this.player.tap(find() as UiNode);
  }

  search(panel: string, name: string, text: string) {
    const input = this.player.see<Input>(panel, name);
    input.text = text;
    // Setting the text stands for typing, and the handler is called by hand to make the list
    // filter itself.
    input.onInput?.();
  }

  async slider(panel: string, title: string) {
    const rows = () =>
      this.player.see<Pane>(panel, 'CC_propList').content.children as CustomEditorSlider[];
    // The beginning of the title is enough, as more text may follow it. The first row that fits
    // wins.
    const find = () => rows().find((row) => row.title.startsWith(title));
    await this.player.until(find, `${panel} has no ${title}`);
    return find() as CustomEditorSlider;
  }

  /** Draws a slider to the right, and says what it shows then. */
  async slide(panel: string, title: string) {
    const row = await this.slider(panel, title);
    // The last child of the slider is the handle. Grabbing it moves the value on from where it
    // stands, 60 to the right.
    await this.player.drag({ x: 60, y: 0 }, row.slider.children.at(-1) as UiNode);
    return row.getValue();
  }

  /** What the next game will read. */
  async read(file: string) {
    return (await fetch(`/res/cfg/${file}`)).text();
  }

  get page() {
    return this.player.game.Stage.canvas.ownerDocument;
  }
}

test('a slider changes how a skirt swings, and after a restart it still swings like that', async () => {
  const developer = await Developer.begin();
  const { player } = developer;
  const field = developer.page.body.appendChild(developer.page.createElement('input'));
  // Typed into a text field, the same shortcut must not open the menu. The event bubbles up from
  // the field, so the listener does get to see it.
  developer.press('KeyQ', { ctrlKey: true }, field);
  await player.wait(0.5);
  expect(() => player.find('DebugMain')).toThrow('not open');
  developer.press('KeyQ', { ctrlKey: true });
  await player.opens('DebugMain');
  await player.photo('dev-menu');
  const view = player.find<DebugMain>('DebugMain').cameraFollow;
  const { distance } = view;
  developer.press('Digit1');
  expect(view.distance).toBeCloseTo(distance + 0.05);
  // The menu stays open for the overlay of frame times.
  const complaints = [...player.errors];
  await developer.choose('DebugMain', 'CC_btnList', 0);
  await player.wait(0.1);
  // The second choice of the same entry switches the overlay off again. Neither may add an error
  // to those that were there before.
  await developer.choose('DebugMain', 'CC_btnList', 0);
  expect(player.errors).toEqual(complaints);
  await developer.choose('DebugMain', 'CC_btnList', 9);
  await player.opens('EditorDynamicBoneElse');

  const editor = 'EditorDynamicBoneElse';
  // The anchors make the search exact. Without them, a longer name that contains this one could
  // take place 0.
  developer.search(editor, 'CC_inputSearchModel', `^${MODEL}$`);
  await developer.choose(editor, 'CC_listModels', 0);
  // The first change finds no server yet, and looks for it.
  await developer.slide(editor, '重力');
  const { router } = player.manager<typeof EditorTools>('EditorTools');
  await player.until(() => router.instance);
  // The value of this second drag is the one to look for, as the server is known by now.
  const gravity = await developer.slide(editor, '重力');
  expect(gravity).toBeGreaterThan(0);
  await player.photo('dev-bones');
  // Looks for the number right behind a colon, for example :0.2, as JSON without spaces writes it.
  // Saving takes a while, hence the poll.
  const isKept = async () => (await developer.read('dynamicBone.json')).includes(`:${gravity}`);
  await expect.poll(isKept).toBe(true);

  const next = await Player.open();
  const { dynamicEditorData } = next.manager<typeof mgrDynamicBone>('mgrDynamicBone');
  // The table fills when its file has arrived, so the row may be absent at first.
  await next.until(() => dynamicEditorData[MODEL]);
  expect(dynamicEditorData[MODEL]?.gBoneConfig.gravity).toBe(gravity);
});

test('one bone that was tuned on a dress by itself swings like that on a girl', async () => {
  const developer = await Developer.begin();
  const { player } = developer;
  const chooseBone = async (editor: string) => {
    await player.show(editor as 'EditorDynamicBone');
    developer.search(editor, 'CC_inputSearchModel', `^${MODEL}$`);
    // The order matters: each list is filled by the choice in the one before. Both editors are led
    // to the same first bone this way, which makes their sliders comparable.
    for (const list of ['CC_listModels', 'CC_listRouters', 'CC_listChilds']) {
      await developer.choose(editor, list, 0);
    }
  };
  await chooseBone('EditorDynamicBoneElse');
  const gravity = await developer.slide('EditorDynamicBoneElse', '重力');
  expect(gravity).toBeGreaterThan(0);
  await chooseBone('EditorDynamicBone');
  // This slider is read and never moved, so its value can come from nowhere but the change in the
  // other editor.
  const slider = await developer.slider('EditorDynamicBone', '重力');
  expect(slider.getValue()).toBe(gravity);
});

test('a surface that was tuned looks like that after a restart, and one that was only looked at as before', async () => {
  const developer = await Developer.begin();
  const { player } = developer;
  const editor = 'EditorModelMaterial';
  await player.show(editor);
  developer.search(editor, 'CC_input', MODEL);
  await developer.choose(editor, 'CC_modelScroll', 0);
  await developer.choose(editor, 'CC_renderScroll', 0);
  const { materialInfos } = player.manager<typeof mgrMaterial>('mgrMaterial');
  // A copy, because the editor may change the object in place, and a comparison with itself would
  // then prove nothing.
  const before = structuredClone(materialInfos[MODEL]);
  await developer.choose(editor, 'CC_matScroll', 0);
  await player.opens('EditorMaterial');
  await player.photo('dev-surface');
  developer.press('Escape');
  await player.closes('EditorMaterial');
  expect(materialInfos[MODEL]).toEqual(before);

  await developer.choose(editor, 'CC_modelScroll', 0);
  await developer.choose(editor, 'CC_renderScroll', 0);
  await developer.choose(editor, 'CC_matScroll', 0);
  const range = await developer.slide('EditorMaterial', '高光强度');
  const { router } = player.manager<typeof EditorTools>('EditorTools');
  await player.until(() => router.instance);
  // Kept from before the shortcut, so that the poll can tell when the file has been written.
  const file = await developer.read('3dConfig.txt');
  developer.press('Digit1', { ctrlKey: true });
  await expect.poll(async () => (await developer.read('3dConfig.txt')) !== file).toBe(true);

  const next = await Player.open();
  const found = next.manager<typeof mgrMaterial>('mgrMaterial');
  await next.until(() => found.materialInfos[MODEL]);
  // The first renderer and its first material, the same places 0 that were chosen in the editor.
  const [sets] = Object.values(found.materialInfos[MODEL]);
  expect(sets[0]?.specularIntensity).toBe(range);
  expect(range).toBeGreaterThan(0);
});
