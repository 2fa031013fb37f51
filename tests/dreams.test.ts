/*
 * Takes a player through the dream road: the film at the start, the foot of the road, the choice
 * of a stretch, the run itself and the reward. The helpers open the list of roads and set out, and
 * each test leaves that path at a point of its own: a slow file, a cut line, a way back, a wide
 * heroine, another heroine. Two facts in mgrWonderland are watched throughout, how many walks are
 * left and whether a stretch is unlocked. Starting uses up one of four walks, so 3 is the number
 * to expect once the road is open.
 */
import { expect, test } from 'vitest';
import type { CustomWonderLevelGroup } from '../src/features/dreams/CustomWonderLevelGroup.ts';
import type { CustomWonderlandSelect } from '../src/features/dreams/CustomWonderlandSelect.ts';
import type { mgrWonderland } from '../src/features/dreams/mgrWonderland.ts';
import type { PanelMain } from '../src/features/home/PanelMain.ts';
import type { PerspectiveCamera, Vector3 } from '../src/engine/nodes.ts';
import type { Master } from '../src/people/heroine/Master.ts';
import type { CutScene } from '../src/people/story/CutScene.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { Loader } from '../src/uikit/Loader.ts';
import { Player } from './Player.ts';
import { resident } from './resident.ts';

const FOOT = 'PanelWonderlandReady';
const ROADS = 'PanelWonderlandSelectLevel';
const ROAD = 'PanelWonderlandMain';
const HEROINES = 'PanelWonderlandSelectRole';
/**
 * The key under which PanelMain keeps its way into the dream. The tests call that entry directly.
 */
const WAY = 25;
const MINUTE = 60;
const PIECE = 181;
const PICTURE = 'res/suipian_icon/qnb1.png';

/** Opens the roads, and finds the first stretch of the first one. */
async function findStretch(player: Player) {
  await player.until(() => player.see(FOOT, 'CC_buttonSelectLevel').visible);
  await player.wait(1);
  await player.tap(FOOT, 'CC_buttonSelectLevel');
  await player.opens(ROADS);
  await player.wait(2);
  const group = player.cell<CustomWonderLevelGroup>(ROADS, 'CC_listLevel', 0);
  // The list is nested: a cell of the outer list is a road, and its own list holds the stretches.
  const stretch = group.listLevel.cellAt(0);
  if (!stretch) throw new Error('the first road has no stretch');
  return stretch;
}

async function setOut(player: Player) {
  // The second tap comes while the road is already being opened, and must not cost another walk.
  await player.tapTwice(await findStretch(player));
  await player.opens(ROAD);
}

test('she dreams, runs to the end and brings home a piece of a new heroine', async () => {
  const player = await Player.comeHome();
  const book = player.manager<typeof mgrWonderland>('mgrWonderland');
  await player.wait(8);
  player.manager<typeof PanelMain>('PanelMain').router2Fun[WAY]?.();
  await player.opens('PanelWonderlandTimeline');
  await player.wait(2);
  await player.tap('PanelWonderlandTimeline', 'CC_buttonSkin');
  await player.opens(FOOT);

  await setOut(player);
  // One of four walks is gone, in spite of the two taps.
  expect(book.getPlayGameCount()).toBe(3);
  await player.until(() => player.see(ROAD, 'CC_imageHand').visible);
  await player.tap({ x: 288, y: 700 });
  // Along the edge, past the flower of all colours.
  await player.drag({ x: 300, y: 0 }, { x: 200, y: 700 });
  // Long enough for the run to reach its end without another touch.
  await player.wait(45);
  await player.opens('PanelWonderlandReward');
  expect(book.isUnlockLevle(1, 1)).toBe(true);
  await player.wait(1);
  // Two quick taps on the video button must bring one piece, which the saved amount of 1 confirms
  // further down.
  await player.tapTwice('PanelWonderlandReward', 'CC_buttonGetRewardAd');
  await player.opens('PanelPartGotDialog');
  // The thing itself, and not a corner of a portrait.
  expect(player.see<Loader>('PanelPartGotDialog', 'CC_imageIcon').src).toBe(PICTURE);
  await player.wait(1);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.opens('PanelNatalNewRoleSix');
  expect(player.saved('items_data')).toMatchObject({ [PIECE]: { amount: 1 } });
  await player.wait(4);
  await player.tap('PanelNatalNewRoleSix', 'CC_buttonBack');
  await player.opens(FOOT);
  expect(player.errors).toEqual([]);
});

test('on a slow line the curtain waits for a film, and nobody looks at an empty stage', async () => {
  const player = await Player.comeHome();
  await player.wait(8);
  player.slow(/timeline.*json/, 5);
  const seeFilm = async (panel: string) => {
    await player.opens(panel);
    // Once the curtain has gone, the film must exist and its heroine must hang on her place in it.
    // Had the curtain left too early, film would still be undefined and the check would fail.
    await player.closes('PanelWarpWithAnim');
    const { film } = player.find<{ film?: CutScene }>(panel);
    expect(film?.heroine.parent?.name).toBe('wanjia');
  };
  player.manager<typeof PanelMain>('PanelMain').router2Fun[WAY]?.();
  await seeFilm('PanelWonderlandTimeline');
  await player.tap('PanelWonderlandTimeline', 'CC_buttonSkin');
  await player.opens(FOOT);
  // The road has a film of its own, which is just as late, so the curtain is tested a second time.
  await player.tap(await findStretch(player));
  await seeFilm(ROAD);
});

test('a player who turns back on the road is at its foot again, with one walk less', async () => {
  const player = await Player.comeHome();
  await player.show(FOOT);
  await setOut(player);
  await player.until(() => player.see(ROAD, 'CC_buttonBack').visible);
  await player.wait(1);
  await player.tap({ x: 288, y: 700 });
  await player.wait(1);
  await player.tap(ROAD, 'CC_buttonBack');
  await player.opens('PanelDialog');
  // She waits for the answer.
  const { run } = player.find<{ run: { z: number } }>(ROAD);
  const { z } = run;
  await player.wait(2);
  // Exactly the same z after two seconds: the run stands still while the question is open.
  expect(run.z).toBe(z);
  await player.tap('PanelDialog', 'CC_buttonNo');
  // She runs towards negative z, so a smaller value means that she has moved on.
  await player.until(() => run.z < z - 1);
  // The player sets the clock of her phone back. The heroine runs on as before.
  const { Clock } = player.game;
  const { wall } = Clock;
  const here = run.z;
  // Wraps the old clock instead of fixing a time, so it goes on ticking, 60 seconds behind.
  Clock.wall = () => wall() - MINUTE;
  await player.wait(0.5);
  // Half a second at about 3 units a second gives 1.5. With 0 digits the check allows less than
  // 0.5 to either side, which leaves room for whole frames but not for a leap of a minute.
  expect(here - run.z).toBeCloseTo(1.5, 0);
  await player.tap(ROAD, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(FOOT);
  const book = player.manager<typeof mgrWonderland>('mgrWonderland');
  // Turning back does not return the walk, and the stretch is not unlocked by it.
  expect([book.getPlayGameCount(), book.isUnlockLevle(1, 1)]).toEqual([3, false]);
});

test('at the edge of the road she is wholly in the picture, however tall flowers have made her', async () => {
  const player = await Player.comeHome();
  await player.show(FOOT);
  await setOut(player);
  await player.until(() => player.see(ROAD, 'CC_imageHand').visible);
  await player.tap({ x: 288, y: 700 });
  const { run, heroine, camera } = player.find<{
    run: { x: number; scale: number };
    heroine: Master;
    camera: PerspectiveCamera;
  }>(ROAD);
  // Puts her at the edge and makes her big without playing for it. The model takes on the new
  // scale later than run does, hence the wait for more than 1.7.
  Object.assign(run, { x: 2, scale: 2 });
  // The next flower shows it.
  await player.until(() => heroine.scale.x > 1.7);
  await player.wait(1);
  const { x, z } = heroine.position;
  const shoulder = heroine.position.clone().set(x + 0.5, 2, z);
  // A projected x of 1 is the right edge of the picture. The point tested lies 0.5 beside her
  // middle, at a height of 2.
  expect(shoulder.project(camera).x).toBeLessThan(1);
});

test('a road that does not arrive costs no walk, and can be chosen again', async () => {
  const notice = 'PanelNetworkConnectTip';
  const player = await Player.comeHome();
  const book = player.manager<typeof mgrWonderland>('mgrWonderland');
  await player.show(FOOT);
  const stretch = await findStretch(player);
  // From here on nothing arrives until mend is called, so the stretch is chosen while the line is
  // down.
  const mend = player.cutLine();
  await player.tap(stretch);
  await player.opens(notice);
  await player.tap(notice, 'cc_buttonYes');
  await player.closes(ROAD);
  // The count has to be back at 4 before the second try, or the 3 at the end could stem from the
  // first one.
  await player.until(() => book.getPlayGameCount() === 4);
  mend();
  await player.tap(stretch);
  await player.opens(ROAD);
  expect(book.getPlayGameCount()).toBe(3);
});

test('another heroine takes her place at the foot of the road at once, and stands on it', async () => {
  const [own, other] = [2, 3];
  const player = await Player.comeHome({
    ...resident,
    mgrRole: { natalRoleId: own, unlockedRoleIds: [own, other] },
  });
  await player.show(FOOT);
  const foot = player.find<{ heroine: Master; path: Vector3 }>(FOOT);
  const choice = player.see(FOOT, 'CC_buttonSelectRole');
  await player.until(() => choice.visible);
  await player.wait(1);
  await player.tap(choice);
  await player.opens(HEROINES);
  await player.wait(2);
  const card = (roleId: number) =>
    player.cell<CustomWonderlandSelect>(HEROINES, 'CC_listRoles', roleId - 1);
  expect([own, other].map((id) => card(id).imageSelect.visible)).toEqual([true, false]);
  await player.tap(card(other));
  await player.tap(HEROINES, 'CC_buttonSelect');
  await player.closes(HEROINES);
  // The button hides during the change and returns after it. Without this first wait, the next one
  // would be met at once and measure nothing.
  await player.until(() => !choice.visible);
  const { Clock } = player.game;
  const start = Clock.now;
  await player.until(() => choice.visible);
  expect(Clock.now - start).toBeLessThan(4);
  expect(foot.heroine.roleId).toBe(other);
  expect(player.see<Label>(FOOT, 'CC_labelTalk').text).toContain('蓝花');
  // Her feet must be level with the path, whatever height the model before her had.
  expect(foot.heroine.position.y).toBeCloseTo(foot.path.y);
  expect(player.errors).toEqual([]);
});
