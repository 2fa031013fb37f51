/*
 * Follows a dressed character from her first files to her end: loading, changing clothes, playing
 * clips, holding things and giving back what was lent to her. `call` returns a girl who has
 * nothing on yet, `meet` one who has had 0.2 s to get dressed. Callbacks made by `hear` write a
 * word into `heard`, so its content shows which of them ran and in what order. Bodies and clothes
 * go back to a pool and are worn again, which is why several tests destroy one girl and then look
 * at the next.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { dolls } from '../../../tests/dolls.ts';
import { Global } from '../../core/Global.ts';
import { PoolManager } from '../../core/PoolManager.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { SceneView } from '../../engine/SceneView.ts';
import { Stage } from '../../engine/Stage.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { RoleAvatar } from './RoleAvatar.ts';

const [CURLS, SMOCK, CLOGS, SMILE] = [11, 12, 13, 14];
const [GOWN, HAT, CROWN, WINGS] = [22, 25, 26, 29];
const { scene } = Stage.root.addChild(new SceneView());
let heard: string[];
/**
 * Gives back a callback, so nothing is heard until somebody runs it. `void` drops the number that
 * `push` returns.
 */
const hear = (word: string) => () => void heard.push(word);

beforeEach(() => {
  Object.assign(Global, { poolManager: new PoolManager() });
  dolls.begin();
  heard = [];
});

function call(partIds?: number[]) {
  const girl = new RoleAvatar(1, undefined, partIds);
  scene.add(girl);
  return girl;
}
async function meet(partIds?: number[]) {
  const girl = call(partIds);
  await dolls.play(0.2);
  return girl;
}
/**
 * The node itself is in the list as well, so a bone with nothing on it yields just its own name.
 */
const namesBelow = (node?: Object3D) =>
  node?.getObjectsByProperty('isObject3D', true).map(({ name }) => name);

test('What is wanted in one moment changes in one moment, and of two hats the last one counts', async () => {
  const girl = call([HAT]);
  girl.fillByPartIds([GOWN, CROWN]);
  girl.registerLoadEndCallback(hear('dressed'));
  girl.registerAllLoadEndCallback(hear('ready'));
  // The ids are gathered from the types that she already wears something on. Before the first
  // piece is on there are none, whatever has been chosen.
  expect([girl.bLoading, girl.getPartIds()]).toEqual([true, []]);
  await dolls.play(0.2);
  expect(heard).toEqual(['dressed', 'ready']);
  // The clothes come in the order of their types, not of their ids: GOWN is 22 and stands before
  // CLOGS, which is 13.
  expect(girl.getPartIds(true)).toEqual([-1, -2, CURLS, GOWN, CLOGS, CROWN, SMILE]);
  expect(girl.bLoading).toBe(false);
});

test('Nobody sees her before she has something on', async () => {
  // A dress is required, so holding back this one keeps the whole body out of sight, the hair that
  // has long arrived included.
  dolls.late.set('smock', () => {});
  const girl = await meet();
  expect(girl.baseBody?.visible).toBe(false);
  dolls.late.get('smock')?.();
  await dolls.play(0.1);
  expect([girl.baseBody?.visible, girl.getNodeByType(1)?.visible]).toEqual([true, true]);
});

test('She is seen when she is dressed; wings may come later', async () => {
  dolls.late.set('wings', () => {});
  const girl = call([WINGS]);
  girl.setShowAfterLoadedMain();
  girl.registerLoadEndCallback(hear('dressed'));
  girl.registerAllLoadEndCallback(hear('ready'));
  expect(girl.active).toBe(false);
  await dolls.play(0.2);
  expect([girl.active, heard.join(), girl.isPartUsed(WINGS)]).toEqual([true, 'dressed', false]);
  // A choice of a later moment has its own run through `fulfil`, so the gown does not queue behind
  // the wings.
  girl.fillByPartIds([GOWN]);
  await dolls.play(0.1);
  expect([heard.join(), girl.isPartUsed(GOWN)]).toEqual(['dressed', true]);
  dolls.late.get('wings')?.();
  await dolls.play(0.2);
  // 'dressed' is not heard a second time, since the list of those who wait is emptied when they
  // are told.
  expect([heard.join(), girl.isPartUsed(WINGS)]).toEqual(['dressed,ready', true]);
});

test.each([
  { lost: 'gown', look: [CURLS, SMOCK, CLOGS, HAT, SMILE] },
  { lost: 'hat', look: [CURLS, GOWN, CLOGS, SMILE] },
  { lost: 'fairy_shenti', look: [] },
])('Without $lost she wears what is there, and nobody waits for ever', async ({ lost, look }) => {
  // Set before she is made, so that in the third case even her body cannot be had. She then wears
  // nothing, yet both callbacks must come.
  dolls.missing.add(lost);
  const girl = await meet();
  girl.fillByPartIds([GOWN, HAT, 4711]);
  girl.registerAllLoadEndCallback(hear('ready'));
  girl.playAnimation('wave', { fade: 0, onEnd: hear('waved') });
  await dolls.play(1.5);
  // Sorted, because it does not matter which of the two is heard first.
  expect([girl.getPartIds(), girl.bLoading, heard.sort()]).toEqual([
    look,
    false,
    ['ready', 'waved'],
  ]);
});

/**
 * Each story starts from the gown and the hat over her own curls, clogs and smile. `look` is what
 * she wears afterwards. A type with a default falls back to it, as the dress does to the smock,
 * while a hat has none and leaves the place empty.
 */
const takings: [promise: string, take: (girl: RoleAvatar) => void, look: number[]][] = [
  ['a hat comes off', (girl) => girl.setDefaultByType(5), [CURLS, GOWN, CLOGS, SMILE]],
  [
    'for her gown she gets her own dress',
    (girl) => girl.setDefaultByType(2),
    [CURLS, SMOCK, CLOGS, HAT, SMILE],
  ],
  [
    'any hat means the one that she wears',
    (girl) => girl.removePart(CROWN),
    [CURLS, GOWN, CLOGS, SMILE],
  ],
  ['she is herself again', (girl) => girl.clear(), [CURLS, SMOCK, CLOGS, SMILE]],
  ['only what makes her is left', (girl) => girl.clear(false), [CURLS, GOWN, SMILE]],
  [
    'she changes her body and keeps her clothes',
    (girl) => girl.reload(),
    [CURLS, GOWN, CLOGS, HAT, SMILE],
  ],
];
test.each(takings)('Clothes come off: %s', async (_, take, look) => {
  const girl = await meet([GOWN, HAT]);
  take(girl);
  await dolls.play(0.2);
  expect(girl.getPartIds()).toEqual(look);
});

test('What hangs on a painted dress goes with the dress', async () => {
  dolls.begin({ paint_hangings_db: { 5: { id: 5, modelId: 'bow', linkPoint: 'Bip001 Head' } } });
  // Only the gown counts as painted, so the bow has to come and go with it.
  vi.spyOn(mgrDIY, 'getPartDec').mockImplementation((id) => (id === GOWN ? 5 : undefined));
  const girl = await meet([GOWN]);
  const head = girl.baseBody?.getObjectByName('Bip001 Head');
  expect(namesBelow(head)).toContain('bow');
  girl.setDefaultByType(2);
  await dolls.play(0.2);
  expect(namesBelow(head)).toEqual(['Bip001 Head']);
});

test('What hangs on a cape lies on its cloth, which stands off from her', async () => {
  dolls.begin({ paint_hangings_db: { 5: { id: 5, modelId: 'bow', linkPoint: 'Bip001' } } });
  vi.spyOn(mgrDIY, 'getPartDec').mockImplementation((id) => (id === GOWN ? 5 : undefined));
  const girl = await meet([GOWN]);
  // The bone of the dress is moved while she wears it, but the bow already hangs by then. She has
  // to take the gown off and put it on again before the bow can take over the 0.03.
  girl.getNodeByType(2)?.getObjectByName('Bip001')?.position.setZ(0.03);
  girl.setDefaultByType(2);
  await dolls.play(0.2);
  girl.fillByPartIds([GOWN]);
  await dolls.play(0.2);
  expect(girl.baseBody?.getObjectByName('bow')?.position.z).toBe(0.03);
});

test('Something in her hand can change its place, and goes back to its pool once', async () => {
  const girl = await meet();
  // Any node that was lent by a pool will do as a toy, so the first child of another girl serves.
  const [toy] = (await meet()).children;
  girl.linkModel(toy, 'Bip001');
  girl.linkModel(toy, 'Bip001 Head');
  expect(toy.parent?.name).toBe('Bip001 Head');
  // The second call finds nothing to unlink and says so, which keeps the toy from being given back
  // twice.
  expect([girl.unlinkModel(toy), girl.unlinkModel(toy), toy.parent]).toEqual([true, false, null]);
});

/**
 * The last entry is all that may be heard within 2.5 s, joined by commas. An empty string means
 * that no callback ran.
 */
const stories: [promise: string, act: (girl: RoleAvatar) => void, heard: string][] = [
  [
    'an end is told once',
    (girl) =>
      girl.playAnimation('wave', {
        fade: 0,
        onStart: (seconds) => hear(`${seconds} s`)(),
        onEnd: hear('end'),
      }),
    '1 s, end',
  ],
  [
    'a clip that is interrupted never ends',
    (girl) => {
      girl.playAnimation('wave', { fade: 0, onEnd: hear('wave') });
      girl.playAnimation('bow', { fade: 0, onEnd: hear('bow') });
      // The same clip as the first one, but that does not bring the first callback back: only the
      // latest request gets its end.
      girl.playAnimation('wave', { fade: 0, onEnd: hear('second wave') });
    },
    'second wave',
  ],
  [
    'one thing follows the other',
    (girl) =>
      girl.playAnimation('bow', {
        fade: 0,
        // A clip begun inside `onEnd` must not be swept away by the return to idle that would
        // otherwise follow.
        onEnd: () => girl.playAnimation('wave', { fade: 0, onStart: hear('wave') }),
      }),
    'wave',
  ],
  [
    'what nobody has drawn is over at once',
    // As older screens say it.
    (girl) => girl.playAnimation('fly', 0, (seconds) => hear(`${seconds} s`)(), hear('end')),
    '0 s, end',
  ],
  [
    'to ask for the same again changes nothing',
    (girl) => {
      // Asked from within the start of the same clip. With `restart: false` neither of the new
      // callbacks is taken, and the end that was asked for first still comes.
      const again = () =>
        girl.playAnimation('wave', {
          fade: 0,
          onStart: hear('begin'),
          onEnd: hear('never'),
          restart: false,
        });
      girl.playAnimation('wave', { fade: 0, onStart: again, onEnd: hear('end') });
    },
    'end',
  ],
  [
    'what she is doing already need not begin',
    (girl) =>
      girl.playAnimation('idle_01_idle_01', {
        fade: 0,
        onStart: hear('begin'),
        onEnd: hear('end'),
      }),
    '',
  ],
];
test.each(stories)('She always comes back to herself: %s', async (_, act, expected) => {
  // Her body has belonged to a girl who left in the middle of it all.
  const other = await meet();
  other.playAnimation('wave', { fade: 0, onEnd: hear('ghost') });
  // Wave lasts 1 s, so she leaves in the middle of it, with its end still to come. 'ghost' must
  // never be heard, though the next girl gets the same body.
  await dolls.play(0.3);
  const { baseBody } = other;
  other.destroy();

  const girl = await meet();
  expect(girl.baseBody).toBe(baseBody);
  act(girl);
  await dolls.play(2.5);
  expect([heard.join(', '), girl.isCurAnimationId('idle_01_idle_01')]).toEqual([expected, true]);
});

test('Also while nobody may see her, all that she does has an end', async () => {
  dolls.missing.add('smock');
  const girl = await meet();
  girl.playAnimation('wave', { fade: 0, onEnd: hear('waved') });
  // 0.8 s is short of the 1 s that wave takes, and 1.3 s is beyond it. Her clips keep their time
  // even while the body is invisible.
  await dolls.play(0.8);
  expect([girl.baseBody?.visible, heard]).toEqual([false, []]);
  await dolls.play(0.5);
  expect([heard, girl.isCurAnimationId('idle_01_idle_01')]).toEqual([['waved'], true]);
});

test.each([
  { keepsThings: false, promise: 'put away' },
  { keepsThings: true, promise: 'kept if she shall keep it' },
])('What she holds is $promise while she moves', async ({ keepsThings }) => {
  const girl = call([HAT]);
  girl.clothes.keepsThings = keepsThings;
  await dolls.play(0.2);
  const toy = girl.getNodeByType(5);
  // Turns the hat into something held, for the sake of the test. The empty object only stands in
  // when there is no node to write to.
  Object.assign(toy?.resNode?.userData ?? {}, { slot: 'held' });
  girl.fillByPartIds([GOWN]);
  await dolls.play(0.5);
  expect(toy?.visible).toBe(true);
  girl.playAnimation('wave');
  // Still within the 1 s of wave, so she is caught while moving.
  await dolls.play(0.6);
  expect(toy?.visible).toBe(keepsThings);
});

test('Nobody waits any more for what she is doing, but for what she shall do next', async () => {
  const girl = await meet();
  girl.playAnimation('wave', { fade: 0, onEnd: hear('waved') });
  await dolls.play(0.2);
  girl.clearAllAniCallBack();
  // Long enough for wave to pass its end, which nobody hears any more.
  await dolls.play(1.2);
  girl.playAnimation('bow', { fade: 0, onEnd: hear('bowed') });
  // Called in the same moment as the request before it. Bow has not begun yet, so its callback
  // survives the clearing.
  girl.clearAllAniCallBack();
  await dolls.play(2);
  expect(heard).toEqual(['bowed']);
});

test('On another layer she has all her clothes with her, and gives them back as they were', async () => {
  const girl = await meet([HAT]);
  girl.renderLayer = 3;
  // Put on after the layer was set: pieces that arrive later have to move to it as well.
  girl.fillByPartIds([GOWN]);
  await dolls.play(0.2);
  const worn = girl.getObjectsByProperty('isObject3D', true);
  const layersOf = (nodes: Object3D[]) => new Set(nodes.map(({ layers }) => layers.mask));
  expect(layersOf(worn)).toEqual(new Set([1 << 3]));
  girl.destroy();
  // Mask 1 is the default layer 0. She is left out herself, because only what was lent goes back
  // to be used by others.
  expect(layersOf(worn.filter((node) => node !== girl))).toEqual(new Set([1]));
});

test('A girl who is gone takes nothing along, and never answers', async () => {
  const before = await meet([GOWN, HAT]);
  before.destroy();
  dolls.late.set('wings', () => {});
  const girl = await meet([GOWN, HAT, WINGS]);
  girl.registerAllLoadEndCallback(hear('ready'));
  // The wings are chosen again while the first choice still waits for the files, so both are
  // pending when she is destroyed.
  void girl.outfit.putOn(WINGS).then(hear('winged'));
  girl.playAnimation('wave', { fade: 0, onEnd: hear('waved') });
  girl.playFaceAnimation('wave', 0, undefined, hear('smiled'));
  await dolls.play(0.1);
  const lent = girl.getObjectsByProperty('isObject3D', true);
  girl.destroy();
  dolls.late.get('wings')?.();
  // Even a clip that does not exist, whose callbacks would otherwise run at once, stays silent
  // after her end.
  girl.playAnimation('fly', { fade: 0, onStart: hear('flies'), onEnd: hear('flown') });
  girl.registerLoadEndCallback(hear('dressed'));
  await dolls.play(1.2);
  expect(heard).toEqual([]);
  // She alone is destroyed. Every node below her was lent and has to survive for the next girl.
  expect(lent.filter(({ destroyed }) => destroyed)).toEqual([girl]);
  // Two girls at once need two bodies. If one of them came back from the pool with something left
  // on it, the names would differ.
  expect(namesBelow((await meet()).baseBody)).toEqual(namesBelow((await meet()).baseBody));
});

test('A girl who goes down with her scene does not come back', async () => {
  const view = Stage.root.addChild(new SceneView());
  const girl = await meet();
  // Moves her out of the common scene, so that destroying the view takes her along without a call
  // to her own `destroy`.
  view.scene.add(girl);
  await dolls.play(0.1);
  view.destroy();
  const next = await meet();
  // The next girl may be given what the lost one had, so it has to work to the end of a clip.
  next.playAnimation('wave', { fade: 0, onEnd: hear('waved') });
  await dolls.play(1.2);
  expect([girl.destroyed, heard]).toEqual([true, ['waved']]);
});

test('A twin does whatever she does', async () => {
  const girl = await meet();
  const twin = girl.instantiate();
  scene.add(twin);
  await dolls.play(0.1);
  // `setX` changes the vector that it is called on. Without `clone` the girl would be moved too.
  twin.instancePosition = girl.position.clone().setX(2);
  girl.playAnimation('wave', { fade: 0 });
  await dolls.play(0.5);
  const [head, other] = [girl, twin].map((one) => one.baseBody?.getObjectByName('Bip001 Head'));
  // Compared in the middle of wave: the twin's head is at the same height as hers, while the twin
  // stands at her own place.
  expect([other?.position.y, twin.position.x]).toEqual([head?.position.y, 2]);
  girl.destroy();
  expect(twin.destroyed).toBe(true);
});
