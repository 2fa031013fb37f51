import { Global } from './core/Global.ts';
import { Logger } from './core/Logger.ts';
import { NetworkChecker } from './core/NetworkChecker.ts';
import { requireModule } from './core/requireModule.ts';
import { Timer } from './core/Timer.ts';
import { Clock } from './engine/Clock.ts';
import { describeFit } from './engine/fit.ts';
import { Loop } from './engine/Loop.ts';
import { Sound } from './engine/Sound.ts';
import { Stage } from './engine/Stage.ts';
import { SceneMain } from './SceneMain.ts';
import { Director } from './ui/Director.ts';
import { FirstPage } from './ui/start/FirstPage.ts';
import { makeSong } from './ui/sound/makeSong.ts';
import { StageTouchEvent } from './ui/motion/StageTouchEvent.ts';

/** Puts the services in their places and hands over to the main scene. */
export function start() {
  Global.require = requireModule;
  Global.registerListeners(start, { MSG_START_TROUBLE: FirstPage.say });
  Timer.initTime();
  Logger.log('frame size:', innerWidth, innerHeight);
  Logger.log(describeFit(Stage.frame));
  Logger.log('cur fit size:', Stage.frame.width, Stage.frame.height);
  Logger.log('cur full size:', Stage.width, Stage.height);
  hearOfFailures();
  countFrames();
  StageTouchEvent.start();
  Director.runScene(SceneMain, 'PanelLoading');
  void Sound.start('res/sounds/sounds.json', makeSong).then(() => Sound.load('101'));
  // The page asks for it to know that the game is there. It also serves pictures and measurements, and developers
  // who look into a running game.
  Object.assign(window, { game: { Loop, Stage, Director, NetworkChecker } });
}

/** Tells the player of the first failure that no code has caught. Then the game goes on. */
function hearOfFailures() {
  let hasTold = false;
  const tell = (failure: unknown) => {
    if (failure && !hasTold) Global.sendMsg('UI_SHOW_TIP', '刚才绊了一下，没事，继续玩吧！');
    hasTold ||= Boolean(failure);
  };
  addEventListener('error', ({ error }) => tell(error));
  addEventListener('unhandledrejection', ({ reason }) => tell(reason));
}

/** Twice a second the game knows how smoothly it runs, and how its files arrive. */
function countFrames() {
  let frames = 0;
  let since = 0;
  Loop.every('updates', () => {
    frames++;
    const seconds = Clock.now - since;
    if (seconds < 0.5) return;
    Global.FPS = Math.trunc(frames / seconds);
    NetworkChecker.update();
    frames = 0;
    since = Clock.now;
  });
}
