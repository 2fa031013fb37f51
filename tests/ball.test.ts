/*
 * Plays the ball game with a finger or by stepping its loop, and checks what the bounces pay, how
 * long the ball flies, and how a question or the first lesson holds it up. The open panel tells
 * how far things are: canHit says that a tap counts now, and finishCount how many have counted.
 * Most of the play goes through juggle, which waits for one and then the other at each bounce.
 */
import { expect, test } from 'vitest';
import type { PanelInteractionBall } from '../src/features/sky/PanelInteractionBall.ts';
import type { mgrGuide } from '../src/ui/lessons/mgrGuide.ts';
import type { Label } from '../src/uikit/Label.ts';
import { collect, comeHome, enterGame, goldOf } from './fairyGame.ts';
import type { Player } from './Player.ts';
import { learned } from './resident.ts';

const HOME = 'PanelMain';
const BUTTON = 'CC_buttonInteractionFlower';
const GAME = 'PanelInteractionBall';
const LESSON = 1100;
const SKY = { x: 300, y: 600 };
/** What it pays, by the bounces of the last ball. */
const PAY = [80, 80, 120, 160, 210, 260];

const experienced = { mgrGuide: learned(LESSON) };

/** Taps the start button, and then as soon as a tap counts, until there have been so many bounces. */
async function juggle(player: Player, bounces: number) {
  const game = player.find<PanelInteractionBall>(GAME);
  await player.tap(GAME, 'CC_buttonStart');
  // Waiting for exactly i ends one bounce before the next begins, so a canHit left over from this
  // one cannot draw the next tap too early. With 0 bounces nothing is tapped after the start, and
  // the ball drops.
  for (let i = 1; i <= bounces; i++) {
    await player.until(() => game.canHit);
    await player.tap(SKY);
    await player.until(() => game.finishCount === i);
  }
}

test('Five bounces win, and she comes home to the menu of games', async () => {
  const player = await comeHome(experienced);
  const gold = goldOf(player);
  await enterGame(player, BUTTON, GAME);
  // Too early does nothing, also no harm.
  await player.tap(SKY);
  await juggle(player, 5);
  expect(player.see<Label>(GAME, 'CC_labelTargetContent').text).toBe('垫球5/5次');
  expect(goldOf(player)).toBe(gold + PAY[5]);
  await collect(player, GAME);
  // The 260 for five bounces were there before collecting, which must not pay them again.
  expect(goldOf(player)).toBe(gold + PAY[5]);
  expect(player.errors).toEqual([]);
});

test.each([60, 15])('At %i frames a second the ball flies alike', async (frames) => {
  const player = await comeHome(experienced);
  const { Clock, Loop } = player.game;
  // The same luck for both frame rates, so that their tosses can be compared.
  Clock.random = () => 0.5;
  await enterGame(player, BUTTON, GAME);
  const game = player.find<PanelInteractionBall>(GAME);
  await player.tap(GAME, 'CC_buttonStart');
  await player.until(() => game.isPlaying);
  // The fifth bounce is due 1 + 4 * 1.3 = 6.2 seconds from here. It may be off by 0.02 and one
  // frame: about 0.037 seconds at 60 frames, 0.087 at 15.
  const start = Clock.now;
  // Ten seconds are the limit, or a dropped ball would keep this loop running for ever.
  while (game.finishCount < 5 && Clock.now < start + 10) {
    Loop.step(1 / frames, ['clock', 'timers', 'tweens', 'updates']);
    game.tap();
  }
  // One toss to her, and four of hers.
  expect(Math.abs(Clock.now - start - (1 + 4 * 1.3))).toBeLessThan(0.02 + 1 / frames);
  expect(player.errors).toEqual([]);
});

test('The ball stays in the air while she is asked whether she wants to leave', async () => {
  const player = await comeHome(experienced);
  await enterGame(player, BUTTON, GAME);
  const game = player.find<PanelInteractionBall>(GAME);
  await player.tap(GAME, 'CC_buttonStart');
  await player.until(() => game.isPlaying);
  await player.tap(GAME, 'CC_buttonBack');
  await player.opens('PanelDialog');
  // Longer than any toss takes, so a ball that flew on behind the question would be down by now.
  await player.wait(5);
  await player.tap('PanelDialog', 'CC_buttonNo');
  await player.until(() => game.canHit);
  await player.tap(SKY);
  await player.until(() => game.finishCount === 1);
});

test('Of three balls the last one counts', async () => {
  const player = await comeHome(experienced);
  const gold = goldOf(player);
  await enterGame(player, BUTTON, GAME);
  for (const bounces of [2, 0, 3]) {
    await player.until(() => player.see(GAME, 'CC_buttonStart').visible);
    await player.wait(1);
    await juggle(player, bounces);
  }
  // The pay comes some time after the last bounce, so its exact sum can be checked only once the
  // gold moves. Three bounces pay 160; all three balls together would be 80 + 120 + 160 = 360.
  await player.until(() => goldOf(player) > gold);
  expect(goldOf(player)).toBe(gold + PAY[3]);
  await collect(player, GAME);
  expect(player.errors).toEqual([]);
});

test('The first ball waits in the air until she has understood, also after she has run away from it', async () => {
  const player = await comeHome();
  const guide = player.manager<typeof mgrGuide>('mgrGuide');
  for (const isAgain of [false, true]) {
    await enterGame(player, BUTTON, GAME);
    const game = player.find<PanelInteractionBall>(GAME);
    await player.tap(GAME, 'CC_buttonStart');
    await player.until(() => game.canHit);
    await player.wait(isAgain ? 40 : 2);
    expect([game.canHit, guide.curExecutingGuideId]).toEqual([true, LESSON]);
    // The second round stays in the lesson with the game open, for the tap that follows the loop.
    if (isAgain) break;
    // A tap would first wait until nothing lies above the button, and fail if something stayed
    // there. The handler itself does not depend on that.
    game.on_click_buttonBack();
    await player.opens('PanelDialog');
    await player.tap('PanelDialog', 'CC_buttonYes');
    await player.opens(HOME);
    await player.closes(GAME);
    await player.wait(8);
  }
  await player.tap(player.see(GAME, 'CC_comGuide1').localToGlobal());
  await player.until(() => player.find<PanelInteractionBall>(GAME).finishCount === 1);
  expect(guide.isFinished(LESSON)).toBe(true);
  expect(player.errors).toEqual([]);
});
