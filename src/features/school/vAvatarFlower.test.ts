/*
 * Checks how a bouquet is shown: which nodes its pictures become, where they stand, and how they
 * turn grey, blink and look about. The layout files come from a mocked `fetch` that waits, so a
 * test can act on the bouquet before they arrive. `settle` lets them through and runs the game
 * time on, and positions are read after it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { economy } from '../../../tests/economy.ts';
import { Logger } from '../../core/Logger.ts';
import { ResLoader } from '../../core/ResLoader.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Loop } from '../../engine/Loop.ts';
import { Texture } from '../../engine/nodes.ts';
import { vAvatarFlower } from './vAvatarFlower.ts';

const [PAPER, VASE, ROSE, TULIP, BOOT] = [61001, 61002, 62001, 62002, 61003];
const SPRIG = 63001;
const picture = (id: number) => `res/bouquet/${id}.png`;
const places = {
  [picture(PAPER)]: { x: 0, y: -100 },
  [picture(VASE)]: { x: 0, y: -90 },
  [picture(ROSE)]: { x: 5, y: -200 },
  [picture(SPRIG)]: { x: -90, y: -190 },
};
const FILES: Record<string, unknown> = {
  'res/cfg/fpart_pos.json': places,
  'res/cfg/fpart_part_layout.txt': {
    [VASE]: {
      [ROSE]: { 1: { posX: '10', posY: -30, scaleX: 0, scaleY: 2, rotate: 45 } },
      [SPRIG]: { 0: { posX: -10, scaleX: 2, rotate: 20 } },
    },
  },
  'res/cfg/fpart_part_shadow.json': { [VASE]: { shadowType: 1, scaleX: '1.7', posY: -24 } },
};

let arrive = () => {};
beforeEach(() => {
  const parts = [PAPER, VASE, BOOT, ROSE, TULIP, SPRIG].map((id) => {
    // A flower with a gap before its picture, and a boot with eyes.
    const resources = id === ROSE ? [[], [1, picture(id)]] : [[id === BOOT ? 2 : 1, picture(id)]];
    return [id, { id, type: Math.floor(id / 1000), resources }];
  });
  economy.begin({
    flower_part_db: Object.fromEntries(parts),
    flower_part_type_db: {
      61: { id: 61, fixedPartCount: 1, defaultId: PAPER, orders: [10] },
      62: { id: 62, fixedPartCount: 1, defaultId: ROSE, orders: [50, 60] },
      63: { id: 63, fixedPartCount: 2, defaultId: 0, orders: [40] },
    },
  });
  // Each fetch waits on this one promise, so a single call of `arrive` releases them all.
  const files = new Promise<void>((done) => (arrive = done));
  vi.spyOn(ResLoader, 'fetch').mockImplementation(async (url) => {
    await files;
    return FILES[url] as never;
  });
  vi.spyOn(GameFiles, 'image').mockResolvedValue(Texture.WHITE);
});

/** Until all pictures have hopped into their places. */
async function settle() {
  arrive();
  // Promise callbacks that are already due run before this timer, so the files are handed on
  // before the loop skips ahead.
  await new Promise((done) => setTimeout(done));
  Loop.skip(0.3);
}
const flowerOf = (bouquet: vAvatarFlower) => bouquet.getResNodesByPartType(62)?.[0];

test('a bouquet shows all that it was given while its files were under way', async () => {
  const bouquet = new vAvatarFlower();
  const done = vi.fn();
  bouquet.fillByPartIds([VASE]);
  bouquet.refreshAll(done);
  expect([bouquet.getResNodesByPartType(61), done.mock.calls.length]).toEqual([null, 0]);
  await settle();
  expect(bouquet.getResNodesByPartType(61)?.map(({ src }) => src)).toEqual([picture(VASE)]);
  expect(done).toHaveBeenCalledOnce();
});

// Paper has no layout, so the rose keeps its own place (5, -200). The vase adds its offsets, 5 +
// 10 = 15 and -200 - 30 = -230; the text '10' counts as a number, and a scale of 0 shows as 1.
test.each([
  { packing: PAPER, stands: { x: 5, y: -200, scaleX: 1, scaleY: 1, angle: 0 }, shadow: [0, -18] },
  { packing: VASE, stands: { x: 15, y: -230, scaleX: 1, scaleY: 2, angle: 45 }, shadow: [1, -24] },
])('in $packing a flower stands as the files say', async ({ packing, stands, shadow }) => {
  const bouquet = new vAvatarFlower();
  bouquet.fillByPartIds([packing]);
  await settle();
  expect(flowerOf(bouquet)).toMatchObject(stands);
  // The empty first entry in the rose's `resources` still counts: its picture is the second and
  // takes the second of the `orders` 50 and 60.
  expect(flowerOf(bouquet)?.zIndex).toBe(60);
  const [ground] = bouquet.children[0].children;
  // The vase's `shadowType` 1 gives picture 02 at its own height of -24; paper has no shadow entry
  // and gets 01 at -18.
  expect(ground).toMatchObject({ src: `res/icon/shadow_0${shadow[0] + 1}.png`, y: shadow[1] });
});

test('the second of two sprigs stands on the other side, turned round', async () => {
  const bouquet = new vAvatarFlower();
  bouquet.fillByPartIds([VASE, SPRIG]);
  await settle();
  const [left, right] = bouquet.getResNodesByPartType(63) ?? [];
  // Its place at -90 and the layout's -10 make -100. The second sprig has x, `scaleX` and angle
  // with the opposite sign.
  expect(left).toMatchObject({ x: -100, scaleX: 2, angle: 20 });
  expect(right).toMatchObject({ x: 100, scaleX: -2, angle: -20 });
});

test('a picture that nobody has placed stands at the foot, and the others in their places', async () => {
  const bouquet = new vAvatarFlower();
  bouquet.fillByPartIds([TULIP]);
  await settle();
  expect(flowerOf(bouquet)).toMatchObject({ x: 0, y: 0 });
  expect(bouquet.getResNodesByPartType(61)?.[0].y).toBe(-100);
  expect(Logger.error).toHaveBeenLastCalledWith(expect.stringContaining(picture(TULIP)));
});

test('a part turns grey and coloured again, and blinks', async () => {
  const bouquet = new vAvatarFlower();
  const isGrey = () => Boolean(flowerOf(bouquet)?.filters?.length);
  // Greyed before any node exists: the bouquet remembers it through the fill and applies it once
  // the pictures are there.
  bouquet.greyPartColor(ROSE);
  bouquet.fillByPartIds([VASE]);
  await settle();
  expect(isGrey()).toBe(true);
  bouquet.normalPartColor(ROSE);
  expect(isGrey()).toBe(false);

  bouquet.shinePart(ROSE);
  // This lands in the middle of the blink; 0.9 seconds after its start the flower is fully visible
  // again.
  Loop.skip(0.2);
  expect(flowerOf(bouquet)?.alpha).toBeLessThan(0.5);
  Loop.skip(0.7);
  expect(flowerOf(bouquet)?.alpha).toBeCloseTo(1);
});

test('a boot looks at its score, and blinks', async () => {
  const bouquet = new vAvatarFlower();
  bouquet.fillByPartIds([BOOT]);
  await settle();
  const eyes = bouquet.getResNodesByPartType(61)?.[0];
  bouquet.lookAt(1);
  expect(eyes?.x).toBeGreaterThan(0);
  bouquet.lookAt(0);
  expect(eyes?.x).toBe(0);
  // The eyes blink without being told to. This skip stops while they are less than half open, and
  // 0.2 seconds later they are open again.
  Loop.skip(2.37);
  expect(eyes?.scaleY).toBeLessThan(0.5);
  Loop.skip(0.2);
  expect(eyes?.scaleY).toBeCloseTo(1);
});
