import { mgrInteraction } from '../../people/fairy/mgrInteraction.ts';
import { enter, sayClosed } from '../../ui/curtain/enter.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { type Door, doors, isClosed } from '../../ui/feature.ts';
import type { NodeClass } from '../../ui/ExportViewTool.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import type { Panels } from '../../ui/Panels.ts';
import { Label } from '../../uikit/Label.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** Where the red dot sits on a button. */
const CORNER = { x: 10, y: 10 };
/** Pixels from one button of the channel to the next. Two of them have room below each other. */
const STEP = { x: 84, y: 96 };
const COLUMN = 2;
/** The look of a button behind which nothing has been built yet. */
const ASLEEP = { tint: '#d6cae6', alpha: 0.78 };
const SOON = '快来了';

/** What the doors need of home. */
interface Home {
  exportNodeNames?: Record<string, NodeClass>;
  readonly buttonGames: UiNode;
  readonly compFuns: UiNode;
  readonly buttonWelfare: UiNode;
  readonly compWelfares: UiNode;
  readonly comChannels: UiNode;
  /** Opens the menu of games. */
  on_click_buttonInteraction(): void;
  /** Goes to a game in the sky. If that does not open, `makeUp` gives back what it has cost. */
  rise(screen: keyof Panels, sky: View, makeUp: () => void): void;
}

/** The buttons of home that lead into features, as each feature describes its own. */
export class HomeDoors {
  /** Comes before the layout, which then binds these buttons like all others. */
  constructor(private readonly home: Home) {
    const nodes = Object.keys(doors).map((button) => [`CC_${button}`, ScaleButton]);
    home.exportNodeNames = { ...home.exportNodeNames, ...Object.fromEntries(nodes) };
    for (const [button, door] of Object.entries(doors)) {
      Object.assign(home, { [`on_click_${button}`]: () => this.open(door) });
    }
  }

  /** For quests that lead there: as if the player had found the button herself. */
  tap(button: string) {
    if (doors[button].game) this.home.on_click_buttonInteraction();
    const tap = Reflect.get(this.home, `on_click_${button}`) as () => void;
    tap();
  }

  /** Shows the buttons that are for this player, and a red dot where something waits for her. */
  refresh() {
    const { home } = this;
    const waiting: UiNode[] = [];
    for (const [button, door] of this.all()) {
      const { isShown, isWaiting } = door;
      if (isClosed(door)) Object.assign(button, ASLEEP);
      if (isShown) button.visible = !isClosed(door) && isShown();
      if (!isWaiting) continue;
      const isOn = isWaiting();
      mgrTip.showBadgeWithNumber(button, Number(isOn), CORNER);
      if (isOn && button.visible) waiting.push(button);
    }
    for (const [opener, drawer] of [
      [home.buttonGames, home.compFuns],
      [home.buttonWelfare, home.compWelfares],
    ]) {
      const count = waiting.filter((button) => drawer.getChildByLabel(button.label, true)).length;
      mgrTip.showBadgeWithNumber(opener, count, CORNER);
    }
    lineUp(home.comChannels);
    this.showTries();
  }

  /** How often one can still play each game with the fairy. */
  showTries() {
    for (const [button, door] of this.all()) {
      const label = door.game && button.parent?.getChildByLabel(/^CC_labelCount/, true);
      if (!door.game || !(label instanceof Label)) continue;
      const tries = [
        mgrInteraction.getLeftCount(door.game),
        mgrInteraction.getFunMaxCount(door.game),
      ];
      label.text = isClosed(door) ? SOON : tries.join('/');
    }
  }

  private open(door: Door) {
    const { opens, go, game, says } = door;
    if (isClosed(door)) sayClosed();
    else if (game) this.play(door);
    else if (go) go();
    else if (opens) enter.warp(opens);
    if (says) mgrGuide.sendGuideMsg(says);
  }

  /** The dialog takes one of today's tries before it calls back. */
  private play({ opens, game, sky }: Door) {
    if (!opens || !game) return;
    const makeUp = () => mgrInteraction.addTry(game);
    const sureCallback = () => {
      if (sky) this.home.rise(opens, sky, makeUp);
      else enter.warp(opens, undefined, (isOpen) => isOpen || makeUp());
    };
    enter.open('PanelInteractionTipDialog', { funName: game, sureCallback });
  }

  private all() {
    return Object.entries(doors).flatMap(([name, door]) => {
      const button = Reflect.get(this.home, name) as UiNode | undefined;
      return button ? [[button, door] as const] : [];
    });
  }
}

function lineUp({ children, width }: UiNode) {
  const shown = (children as UiNode[]).filter(({ visible }) => visible);
  shown.forEach((button, i) => {
    const [column, line] = [Math.floor(i / COLUMN), i % COLUMN];
    button.setXY(width / 2 + column * STEP.x, button.height / 2 + line * STEP.y);
  });
}
