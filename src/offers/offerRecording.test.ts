import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import '../engine/bringThreeTools.ts';
import { economy } from '../../tests/economy.ts';
import { cop_db } from '../core/cop_db.ts';
import { registerClass } from '../core/requireModule.ts';
import { SceneView } from '../engine/SceneView.ts';
import type { Texture } from '../engine/nodes.ts';
import { Stage } from '../engine/Stage.ts';
import { mgrChannel } from '../host/mgrChannel.ts';
import { Director } from '../ui/Director.ts';
import { PanelBase } from '../ui/PanelBase.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { mgrTip } from '../ui/tips/mgrTip.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { offerRecording, startRecording } from './offerRecording.ts';

class PanelGame extends PanelBase3D {
  static override readonly sourceName = 'ui://base/PanelWarpWithWhite';
}
class PanelVideoRecordDialog extends PanelBase {
  static override readonly sourceName = 'ui://base/PanelWarpWithWhite';
  declare context: { texture2d: Texture };
}

const shoot = vi.spyOn(SceneView.prototype, 'shoot');
const goOn = vi.fn();

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  registerClass('Director', Director);
  registerClass('PanelVideoRecordDialog', PanelVideoRecordDialog);
  Director.init();
  economy.begin({});
  cop_db.isSupportRecordShare = true;
  mgrChannel.setUserOpenVideoRecord(true);
});

beforeEach(() => {
  Director.disposeAllPanel();
  vi.clearAllMocks();
});

/** The player plays for so many seconds. */
function record(seconds: number, cover?: string) {
  const game = Director.openPanel(PanelGame);
  if (!game) throw new Error('there is no game');
  startRecording();
  economy.wait(seconds);
  offerRecording(game, goOn, cover);
  return game;
}

test('a recording is offered with a picture, which is freed when the player has seen it', () => {
  record(20);
  economy.wait(0.1);
  const dialog = Director.findPanel(PanelVideoRecordDialog);
  const photo = dialog?.context.texture2d;
  expect([photo?.width, photo?.height, photo?.destroyed]).toEqual([494, 728, false]);
  expect(goOn).not.toHaveBeenCalled();

  dialog?.close();
  for (let i = 0; i < 4; i++) economy.wait(0.1);
  expect(photo?.destroyed).toBe(true);
  expect(goOn).toHaveBeenCalledOnce();
});

test('the game goes on when the player has seen what her friends brought, whatever the cover is', () => {
  const isShowing = vi.spyOn(mgrTip, 'isShowingGotItem').mockReturnValue(true);
  record(20, 'res/record/music.png');
  Director.findPanel(PanelVideoRecordDialog)?.close();
  economy.wait(0.1);
  expect(goOn).not.toHaveBeenCalled();

  isShowing.mockRestore();
  economy.wait(0.1);
  expect(goOn).toHaveBeenCalledOnce();
});

test('of a recording that nobody wants to see, no picture is taken', () => {
  record(1);
  expect(goOn).toHaveBeenCalledOnce();
  expect(shoot).not.toHaveBeenCalled();
});

test('a screen that has gone meanwhile offers nothing, and leaves no picture', () => {
  record(20).destroy();
  economy.wait(0.1);
  expect(Director.findPanel(PanelVideoRecordDialog)).toBeUndefined();
  expect(shoot.mock.calls[0][0].texture.destroyed).toBe(true);
  expect(goOn).not.toHaveBeenCalled();
});
