import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { registerClass } from '../core/requireModule.ts';
import { Loop } from '../engine/Loop.ts';
import { Stage } from '../engine/Stage.ts';
import { Director } from '../ui/Director.ts';
import { PANEL_STYLE } from '../ui/Layer.ts';
import { PanelBase } from '../ui/PanelBase.ts';
import { PanelDialog } from '../ui/tips/PanelDialog.ts';
import { PanelWarpWithAnim } from '../ui/curtain/PanelWarpWithAnim.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import { Round, type Step } from './Round.ts';

class PanelGame extends PanelBase {
  static override readonly sourceName: string = 'ui://base/PanelWarpWithWhite';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
}
class PanelMain extends PanelGame {}
class PanelFilm extends PanelBase {
  static override readonly sourceName = 'ui://base/PanelWarpWithWhite';
}

const events: string[] = [];
const note = (event: string) => () => void events.push(event);

beforeAll(async () => {
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  for (const Panel of [PanelMain, PanelWarpWithAnim, PanelDialog]) registerClass(Panel.name, Panel);
});

beforeEach(() => {
  Director.disposeAllPanel();
  events.length = 0;
});

/** A game whose film is shown until the player closes it, and then a present. */
function play({ film = show, present = see('present'), goHome = note('home') }: Partial<Plan>) {
  const game = Director.openPanel(PanelGame);
  if (!game) throw new Error('there is no game');
  return new Round(game, { pay: note('paid'), steps: [film, present], goHome });
}

interface Plan {
  film: Step;
  present: Step;
  goHome(isWon: boolean): void;
}

const see =
  (event: string): Step =>
  (goOn) => {
    events.push(event);
    goOn();
  };
const show: Step = (fOnClose) => {
  events.push('film');
  Director.openPanel(PanelFilm, { fOnClose });
};
const closeFilm = () => Director.findPanel(PanelFilm)?.close();
const fail = () => {
  throw new Error('on purpose');
};

const WON = ['paid', 'film', 'present', 'home'];

test.each<{ road: string; plan?: Partial<Plan>; later?(round: Round): void; events: string[] }>([
  { road: 'won', events: WON },
  { road: 'won twice', later: (round) => round.celebrate(), events: WON },
  {
    road: 'left while the film is shown',
    later: (round) => round.leave(),
    events: ['paid', 'film', 'home'],
  },
  { road: 'won, and the film never answers', plan: { film: note('film') }, events: WON },
  {
    road: 'won, and the present does not open',
    plan: { present: fail },
    events: ['paid', 'film', 'home'],
  },
  {
    road: 'won, and the present answers twice',
    plan: { present: (goOn) => [goOn, goOn].forEach((call) => call()) },
    events: ['paid', 'film', 'home'],
  },
])('a round that is $road pays once, and leads home once', ({ plan = {}, later, events: seen }) => {
  const round = play(plan);
  round.celebrate();
  later?.(round);
  // However long the player looks at it.
  Loop.skip(30);
  closeFilm();
  Loop.skip(30);
  expect(events).toEqual(seen);
});

test('a round that was left in the middle can no longer be won', () => {
  const goHome = vi.fn();
  const round = play({ goHome });
  expect(round.isOpen).toBe(true);
  round.leave();
  round.celebrate();
  round.leave();
  Loop.skip(3);
  expect([round.isOpen, events, goHome.mock.calls]).toEqual([false, [], [[false]]]);
});

test('nobody is asked whether to leave a round that is won', () => {
  const round = play({});
  const isAsked = () => Director.findPanel(PanelDialog) !== undefined;
  round.askToLeave('');
  const isAskedAtFirst = isAsked();
  round.win();
  const isAskedThen = isAsked();
  round.askToLeave('');
  expect([isAskedAtFirst, isAskedThen, isAsked()]).toEqual([true, false, false]);
});

test.each([{ goHome: () => {} }, { goHome: fail }])(
  'a game without a way home gets there',
  (plan) => {
    play(plan).leave();
    Loop.skip(30);
    expect(Director.findPanel(PanelMain)).toBeDefined();
    expect(Director.findPanel(PanelGame)).toBeUndefined();
  },
);
