import type { PanelInteractionBall } from '../../src/features/sky/PanelInteractionBall.ts';
import type { PanelInteractionPurify } from '../../src/features/sky/PanelInteractionPurify.ts';
import type { PanelDIYOperationMain } from '../../src/features/tailor/PanelDIYOperationMain.ts';
import { suppliesOf } from '../../src/features/tailor/supplies.ts';
import { Stage } from '../../src/engine/Stage.ts';
import type { PointData } from '../../src/engine/nodes.ts';
import { mgrFairy } from '../../src/people/fairy/mgrFairy.ts';
import { mgrRole } from '../../src/people/heroine/mgrRole.ts';
import { mgrAlertRouter } from '../../src/ui/news/mgrAlertRouter.ts';
import { Director } from '../../src/ui/Director.ts';
import { settle } from './remains.ts';

/** Seconds until everybody is there, and the game may begin. */
const ENTRANCE = 6;
const HEROINE = 2;
const FAIRY = 1;
/** Where one sees the dress in the workshop. */
const CLOTH = { x: 380, y: 420 };

/** The heroine and her fairy are at home, and no screen opens by itself. */
export async function comeHome() {
  mgrAlertRouter.tryAlertView = () => {};
  mgrRole.setNatalRoleId(HEROINE);
  mgrFairy.unlockFairyById(FAIRY);
  mgrFairy.setNatalFairy(FAIRY);
  const home = Director.openPanelWithClearLayer('PanelMain', {});
  while (!home?.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
}

/** All that the heroine has, and herself before a mirror. */
export async function openWardrobe() {
  const room = Director.openPanelWithClearLayer('PanelChangeCloth', {});
  while (!room?.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
}

/** A gloomy fairy, and a sheet of paper on which one may draw. */
export async function purify() {
  const game = Director.openPanelWithClearLayer('PanelInteractionPurify') as PanelInteractionPurify;
  while (!game.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
  game.on_click_buttonStart();
  await settle(ENTRANCE);
}

/** The heroine has got her first ball. */
export async function juggle() {
  const game = Director.openPanelWithClearLayer('PanelInteractionBall') as PanelInteractionBall;
  while (!game.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
  game.on_click_buttonStart();
  await settle(ENTRANCE);
}

/** A dress has been cut, and the player sprays it without letting go. */
export async function sprayDress() {
  const context = { roleId: 1, styleId: 1 };
  const shop = Director.openPanelWithClearLayer(
    'PanelDIYOperationMain',
    context,
  ) as PanelDIYOperationMain;
  while (!shop.isLoaded) await settle(0.1);
  await settle(ENTRANCE);
  shop.on_click_buttonNext();
  await settle(1);
  const [colour] = suppliesOf('color');
  shop.shelves.choose(colour);
  await settle(2);
  touch('pointerdown', shop.comOperation.localToGlobal());
  touch('pointermove', CLOTH);
}

export const liftSpray = () => touch('pointerup', CLOTH);

function touch(type: string, point: PointData) {
  const { x, y } = Stage.toPage(point);
  const finger = { pointerId: 1, pointerType: 'touch', isPrimary: true, bubbles: true };
  Stage.canvas.dispatchEvent(
    new PointerEvent(type, { ...finger, clientX: x, clientY: y, buttons: 1 }),
  );
}
