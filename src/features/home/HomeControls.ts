import { Timer } from '../../core/Timer.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';

/** What home binds for them. */
export const CONTROLS = {
  CC_buttonGarden: ScaleButton,
  CC_buttonVote: ScaleButton,
  CC_buttonInteraction: ScaleButton,
  CC_buttonFreeWear: ScaleButton,
  CC_buttonStage: ScaleButton,
  CC_buttonTaskBar: ScaleButton,
  CC_comChannels: UiNode,
  CC_buttonDecSwitch: ScaleButton,

  CC_buttonGames: ScaleButton,
  CC_compFuns: UiNode,
  CC_buttonArrowFuncs: ScaleButton,
  CC_buttonWelfare: ScaleButton,
  CC_compWelfares: UiNode,
  CC_buttonArrowWelfare: ScaleButton,

  CC_interactionPanel: UiNode,
  CC_buttonInteractionBack: ScaleButton,
  CC_buttonCallRole: ScaleButton,
  CC_comFairyTip: UiNode,
};

/** The places in the bar at the bottom, as they grow out of it. */
const PLACES = [
  'buttonGarden',
  'buttonVote',
  'buttonInteraction',
  'buttonFreeWear',
  'buttonStage',
] as const;
/** What comes in only when it is wanted. */
const HIDDEN = [
  'compFuns',
  'compWelfares',
  'interactionPanel',
  'buttonInteractionBack',
  'buttonCallRole',
  'comFairyTip',
] as const;

/** Advertisements for other games show themselves, and nobody shows the title. */
const LEFT_ALONE = ['CC_spriteTitle', 'CC_comCross', 'CC_comJumpSingle'];

type Home = Fields<typeof CONTROLS> & { readonly resNode: UiNode };

/** Seconds between one thing and the next. */
const PACE = 0.08;
/** Seconds in which a second tap still means what stood there before. */
const HASTE = 0.45;

interface Drawer {
  button: UiNode;
  shelf: UiNode;
}

/** Brings in what one can tap at home, step by step, and lets it go out again. */
export class HomeControls {
  isHere = false;
  /** A shelf that has taken the place of its button. */
  drawer?: Drawer;
  /** The menu of games is open. */
  private isPlaying = false;
  /** All else that stands in the layout: it makes room for the games with the fairy. */
  private readonly furniture: UiNode[];

  /** Nothing is there yet. */
  constructor(private readonly home: Home) {
    const others = [...HIDDEN.map((name) => home[name]), ...this.stayers];
    this.furniture = (home.resNode.children as UiNode[]).filter(
      (node) =>
        node.label?.startsWith('CC_') && !LEFT_ALONE.includes(node.label) && !others.includes(node),
    );
    for (const name of HIDDEN) home[name].visible = false;
    for (const node of this.edges) motions.hide(node);
  }

  /** First the edges of the screen, then the places that one goes to, and the next quest at last. */
  enter() {
    const { home } = this;
    this.isHere = true;
    this.edges.forEach((node, i) => void motions.enter(node, i * PACE * 0.5));
    const last = this.furniture.length * PACE * 0.5;
    PLACES.forEach((name, i) => void motions.pop(home[name], last + i * PACE));
    void motions.enter(home.buttonTaskBar, last + PLACES.length * PACE);
  }

  /** All goes out, so that one sees nothing but the terrace. */
  leave() {
    this.isHere = false;
    this.isPlaying = false;
    this.closeDrawer();
    const { interactionPanel, buttonInteractionBack } = this.home;
    for (const node of [...this.edges, interactionPanel, buttonInteractionBack]) {
      void motions.leave(node);
    }
  }

  /** Everything makes room for the games that one can play with the fairy. */
  openGames() {
    if (this.isPlaying) return;
    // A player who comes home from a game finds the menu open, and nothing else has come in yet.
    if (!this.isHere) for (const node of this.stayers) void motions.enter(node);
    this.isHere = this.isPlaying = true;
    this.closeDrawer();
    this.rest();
    for (const node of this.furniture) void motions.leave(node);
    comeIn(this.home.interactionPanel);
    comeIn(this.home.buttonInteractionBack);
  }

  closeGames() {
    if (!this.isPlaying) return;
    this.isPlaying = false;
    this.rest();
    for (const node of this.furniture) void motions.enter(node);
    void motions.leave(this.home.interactionPanel);
    void motions.leave(this.home.buttonInteractionBack);
  }

  /** A shelf comes in the place of its button. */
  openDrawer(button: UiNode, shelf: UiNode) {
    // The button is on its way out, and a quick finger has still met it.
    if (this.isPlaying) return;
    this.closeDrawer();
    this.drawer = { button, shelf };
    this.rest();
    void motions.leave(button);
    comeIn(shelf);
  }

  closeDrawer() {
    if (!this.drawer) return;
    const { button, shelf } = this.drawer;
    this.drawer = undefined;
    this.rest();
    void motions.leave(shelf);
    void motions.enter(button);
  }

  /** While one thing takes the place of another, a hasty second tap must not open it. */
  rest() {
    const { resNode } = this.home;
    resNode.interactiveChildren = false;
    Timer.callLater(HASTE, () => (resNode.interactiveChildren = true), resNode);
  }

  private get edges(): UiNode[] {
    return [...this.furniture, ...this.stayers];
  }

  /** What stays where it is while the menu of games is open. */
  private get stayers(): UiNode[] {
    return [this.home.comChannels, this.home.buttonDecSwitch];
  }
}

/** What has never come in before stands in its place already, but hidden. */
function comeIn(node: UiNode) {
  node.visible = true;
  void motions.enter(node);
}
