import { expect, test } from 'vitest';
import type { PanelRoleSelect } from '../src/features/lake/PanelRoleSelect.ts';
import type { ViewRoleSelectCard } from '../src/features/lake/ViewRoleSelectCard.ts';
import type { mgrRole } from '../src/people/heroine/mgrRole.ts';
import type { mgrStage } from '../src/people/story/mgrStage.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import type { PanelGuide } from '../src/ui/lessons/PanelGuide.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import { Player } from './Player.ts';

/** With which one goes on when no hand shows what to do, the best first. */
const ONWARD = [
  'CC_buttonOk',
  'CC_buttonNormal',
  'CC_buttonSkip',
  'CC_buttonTextClose',
  'CC_buttonExtraGiveUp',
  'CC_buttonClose',
];
/** Seconds without a hand after which one looks for such a button. */
const PATIENCE = 3;

const middleOf = (node: UiNode) => node.toGlobal({ x: node.width / 2, y: node.height / 2 });
const fingertipOf = (player: Player) =>
  player.see('PanelGuide', 'guideHand').toGlobal({ x: 0, y: 0 });

/** What the hand points at, once it does. */
function lessonOf({ game }: Player) {
  const guide = game.Director.findPanelByName('PanelGuide') as PanelGuide | undefined;
  return guide?.isPointing ? guide.context : undefined;
}

function wayOnward({ game }: Player) {
  const panels = game.Director.layers2D.flatMap((layer) => layer.panels).reverse();
  // What stands behind a curtain goes with it.
  if (panels.some(({ name }) => name.startsWith('PanelWarp'))) return undefined;
  return panels
    .flatMap((panel) => ONWARD.map((name) => panel.getChildByLabel(name, true)))
    .find((button) => button?.visible && button.alpha === 1);
}

test('a player who does what the hand shows gets from the first page to the end of her first letter', async () => {
  const player = await Player.open(undefined, { hasPopUps: true });
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens('PanelRoleSelect');
  await player.until(() => lessonOf(player));
  await player.wait(1);
  const { chosen } = player.find<{ chosen: UiNode }>('PanelRoleSelect');
  const { x, y } = fingertipOf(player);
  const { width, height } = chosen;
  const [start, end] = [
    { x: 0, y: 0 },
    { x: width, y: height },
  ].map((at) => chosen.toGlobal(at));
  // The hand is at the girl in the frame.
  expect([x > start.x && x < end.x, y > start.y && y < end.y]).toEqual([true, true]);
  const [girl] = player.see('PanelRoleSelect', 'CC_compCardContainer')
    .children as ViewRoleSelectCard[];
  await player.tap(girl);
  await player.tap('PanelRoleSelect', 'CC_buttonOk');
  const { roleId } = girl;
  await player.opens('PanelWarpWithAnim');
  const isOnCurtain = (id: number) => player.see('PanelWarpWithAnim', `CC_imageRole${id}`).visible;
  expect([1, 2, 3, 4, 5].filter(isOnCurtain)).toEqual([roleId]);

  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  const letters = player.manager<typeof mgrStage>('mgrStage');
  const steps = new Set<number>();
  for (let idle = 0; !letters.getStageProgress() && idle < 60;) {
    const { target, dragTargets = [] } = lessonOf(player) ?? {};
    steps.add(guide.curExecutingGuideId ?? 0);
    const onward = idle > PATIENCE && !target && wayOnward(player);
    if (target && dragTargets.length) await player.draw([target, ...dragTargets].map(middleOf));
    else if (target) await player.tap(fingertipOf(player));
    else if (onward) await player.tap(onward);
    idle = target || onward ? 0 : idle + 0.5;
    await player.wait(0.5);
  }
  const learned = [200, 300, 304, 400, 412, 500, 502, 508, 600, 605];
  expect(learned.filter((id) => !steps.has(id))).toEqual([]);
  expect(letters.getStageProgress()).toBe(1);
  expect(player.errors).toEqual([]);
});

test('a player who left before she had called anybody home is asked again, and shown again how', async () => {
  const player = await Player.open({ mgrGuide: { finishedGuideIds: [100] } });
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens('PanelRoleSelect');
  const choice = player.find<PanelRoleSelect>('PanelRoleSelect');
  const chosen = choice['chosen']!;
  // The golden frame is where she is.
  await player.until(() => choice['effect']);
  expect(chosen.alpha).toBe(1);
  await player.until(() => lessonOf(player));

  await player.until(() => chosen['portrait']?.parent);
  await player.tap('PanelRoleSelect', 'CC_buttonOk');
  const girl = chosen['portrait']!.girl;
  const own = player.manager<typeof mgrRole>('mgrRole').getRoleDefaultPartIds(girl.roleId);
  // One knows the dress in which she comes home.
  await player.until(() => own.every((partId) => girl.isPartUsed(partId)));
  expect(player.errors).toEqual([]);
});
