import { onTestFinished } from 'vitest';
import { commands, server } from 'vitest/browser';
import type { mgrAdv } from '../src/host/mgrAdv.ts';
import { SignState } from '../src/features/gifts/SignState.ts';
import type { mgrOnlineReward } from '../src/features/gifts/mgrOnlineReward.ts';
import type { Phase } from '../src/engine/Loop.ts';
import type { Container, PointData } from '../src/engine/nodes.ts';
import type { List } from '../src/uikit/List.ts';
import type { UiNode } from '../src/uikit/UiNode.ts';
import type { mgrAlertRouter } from '../src/ui/news/mgrAlertRouter.ts';
import { panelNamed, type Given, type Wanted } from '../src/ui/Panels.ts';
import { GamePage, type Circumstances, type Save } from './GamePage.ts';
import { middleOf, nameOf, obstacleTo } from './places.ts';
import { resident } from './resident.ts';

/** A node by its panel and its name, any other one that you have found, or a point of the stage. */
type Place = [panel: string, name: string] | [where: Container | PointData];

const FRAME = 1 / 60;
/** The longest frame that the game takes as one. */
const STRIDE = 0.1;
const UNSEEN: Phase[] = ['clock', 'timers', 'tweens', 'updates', 'animators', 'lateUpdates'];
/** Of so many frames one is drawn. */
const DRAWN = 30;

/** How long a player waits for what does not come: seconds of play, and milliseconds on this machine. */
const PATIENCE = 20;
const REAL_PATIENCE = 5000;
/** Seconds of play that a curtain may stay between the finger and a button. */
const CURTAIN = 8;

/** Plays the real game with one finger, which meets only what a player can see and touch. */
export class Player {
  private frame = 0;

  private constructor(private readonly page: GamePage) {}

  /** Opens the game as a new player, or with a record, on some day. It closes when the test ends. */
  static async open(save?: Save, circumstances: Circumstances = {}) {
    const page = await GamePage.open(save, circumstances);
    onTestFinished(() => page.close());
    const player = new Player(page);
    await player.until(() => page.hasStarted && player.panels.some(({ isLoaded }) => isLoaded));
    if (!circumstances.hasPopUps) player.keepAlone();
    return player;
  }

  /** Opens the game and goes home. */
  static async comeHome(save: Save = resident, circumstances?: Circumstances) {
    const player = await Player.open(save, circumstances);
    // On a very busy machine the game has begun by itself.
    if (player.game.Director.findPanelByName('PanelLoading')) {
      await player.tap('PanelLoading', 'CC_buttonBg');
    }
    await player.opens('PanelMain');
    return player;
  }

  /** No screen opens by itself, the fairy brings no present, and rewards do not offer more for a video. */
  private keepAlone() {
    const { findClass } = this.game;
    const popUps = findClass('mgrAlertRouter') as typeof mgrAlertRouter | undefined;
    if (popUps) popUps.tryAlertView = () => {};
    const presents = findClass('mgrOnlineReward') as typeof mgrOnlineReward | undefined;
    if (presents) presents.getState = () => SignState.signed;
    const offers = findClass('mgrAdv') as typeof mgrAdv | undefined;
    const checkActive = offers?.checkActive;
    if (!offers || !checkActive) return;
    offers.checkActive = (name, ...more) =>
      name !== 'extra_reward' && checkActive.call(offers, name, ...more);
  }

  /** From now on luck offers only these videos. */
  offerVideos(...names: string[]) {
    this.manager<typeof mgrAdv>('mgrAdv').checkActive = (name) => names.includes(name);
  }

  /** From now on these files do not arrive, until the function that it gives back is called. */
  lose(files: RegExp, status?: number) {
    return this.page.lose(files, status);
  }

  /** From now on nobody answers a request for these files, until the same. */
  hang(files: RegExp) {
    return this.page.hang(files);
  }

  /** From now on these files take so many seconds of play longer, until the same. */
  slow(files: RegExp, seconds: number) {
    return this.page.slow(files, seconds);
  }

  /** From now on no file arrives, until the function that it gives back is called. */
  cutLine() {
    return this.page.cutLine();
  }

  /** Parts of the running game: its loop, its clock, its stage. */
  get game() {
    return this.page.game;
  }

  /** What the game complained of so far. */
  get errors() {
    return this.page.errors;
  }

  /** What the player has given to friends. */
  get shared() {
    return this.page.shared;
  }

  /** A manager of the running game; the one that a test could import is not it. */
  manager<Manager>(name: string): Manager {
    const found = this.game.findClass(name) as Manager | undefined;
    if (!found) throw new Error(`there is no ${name} in the game`);
    return found;
  }

  /** What the record holds of a manager now. */
  saved<Value = unknown>(key: string) {
    return this.game.FileRecord.getData<Value>(key);
  }

  /** How many of a thing the record holds now. */
  amountOf(itemId: number) {
    return this.saved<Record<number, { amount: number }>>('items_data')?.[itemId]?.amount ?? 0;
  }

  /** An open panel itself, to look at what it knows or to do what no finger can. */
  find<Panel = UiNode>(panel: string): Panel {
    const found: unknown = this.game.Director.findPanelByName(panelNamed(panel));
    if (!found) throw new Error(`${panel} is not open, but ${this.openPanels || 'nothing'}`);
    return found as Panel;
  }

  /** A node of an open panel, whether one sees it or not. */
  see<Node extends Container = UiNode>(panel: string, name: string): Node {
    const node = this.find(panel).getChildByLabel(name, true);
    if (!node) throw new Error(`${panel} has no ${name}`);
    return node as Node;
  }

  /** What a list shows at a place. */
  cell<Cell extends UiNode = UiNode>(panel: string, list: string, index: number): Cell {
    const cell = this.see<List>(panel, list).cellAt(index);
    if (!cell) throw new Error(`${list} of ${panel} shows nothing at ${index}`);
    return cell as Cell;
  }

  /** Waits until nothing lies above the place any more, and taps there. */
  async tap(...place: Place) {
    await this.drag({ x: 0, y: 0 }, ...place);
  }

  /** Puts the finger there, draws it so far across the stage, and lifts it. */
  async drag(by: PointData, ...place: Place) {
    const { x, y } = await this.reach(place);
    this.page.touch('pointerdown', { x, y });
    await this.wait(0.05);
    for (let part = 0.1; part <= 1 && (by.x || by.y); part += 0.1) {
      this.page.touch('pointermove', { x: x + by.x * part, y: y + by.y * part });
      await this.wait(FRAME);
    }
    this.page.touch('pointerup', { x: x + by.x, y: y + by.y });
    // Two taps at once count as one.
    await this.wait(0.15);
  }

  /** Taps there twice before the game can do anything about the first time. */
  async tapTwice(...place: Place) {
    const point = await this.reach(place);
    for (const type of ['pointerdown', 'pointerup', 'pointerdown', 'pointerup']) {
      this.page.touch(type, point);
    }
    await this.wait(0.15);
  }

  /** Draws through these points of the stage with one stroke. */
  async draw(points: PointData[]) {
    let [from] = points;
    this.page.touch('pointerdown', from);
    for (const to of points) {
      for (let part = 0.25; part <= 1; part += 0.25) {
        const [x, y] = [from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part];
        this.page.touch('pointermove', { x, y });
        await this.wait(FRAME);
      }
      from = to;
    }
    this.page.touch('pointerup', from);
    await this.wait(0.15);
  }

  /** Waits until a panel is there, with all that it shows. The curtain may still be closed before it. */
  async opens(panel: string) {
    const find = () => this.game.Director.findPanelByName(panelNamed(panel));
    await this.until(() => find()?.isLoaded, `${panel} does not open`);
  }

  /** Opens a panel to which no road leads yet. */
  async show<Name extends Wanted & string>(panel: Name, ...given: Given<Name, () => void>) {
    this.game.Director.openPanel(panel, ...given);
    await this.opens(panel);
  }

  async closes(panel: string) {
    const find = () => this.game.Director.findPanelByName(panelNamed(panel));
    await this.until(() => !find(), `${panel} does not close`);
  }

  /** Plays on until something is so. */
  async until(isSo: () => unknown, complaint = `it never holds: ${isSo}`) {
    if (await this.playUntil(isSo, PATIENCE)) return;
    const open = `open: ${this.openPanels}`;
    const about = [complaint, open, this.page.notice, ...this.errors.slice(-3)];
    throw new Error(about.filter(Boolean).join('\n'));
  }

  /** Plays on for some seconds. For hours, `game.Loop.skip` is quicker. */
  async wait(seconds: number) {
    for (let left = Math.round(seconds / FRAME); left > 0; left--) {
      this.frame = (this.frame + 1) % DRAWN;
      if (this.frame) this.game.Loop.step(FRAME, UNSEEN);
      else this.page.draw();
      await this.othersTurn(FRAME);
    }
  }

  /** Plays on as fast as this machine can, and sees nothing of it. */
  async hurry(seconds: number) {
    for (let left = seconds; left > 0; left -= STRIDE) {
      this.game.Loop.step(STRIDE, UNSEEN);
      await this.othersTurn(STRIDE);
    }
  }

  /** Keeps what one sees as `pictures/name.png`. */
  async photo(name: string) {
    const file = `${server.config.root}/pictures/${name}.png`;
    await commands.writeFile(file, this.page.photo(), 'base64');
  }

  /** Where to touch it, as soon as nothing lies above. */
  private async reach(place: Place): Promise<PointData> {
    const [first, second] = place;
    const where = typeof first === 'string' ? this.see(first, String(second)) : first;
    let obstacle: string | undefined;
    const isFree = () => !(obstacle = obstacleTo(this.page, where));
    if (!(await this.playUntil(isFree, CURTAIN))) {
      throw new Error(`${place.map(nameOf).join(' ')} cannot be touched: ${obstacle}`);
    }
    return middleOf(where);
  }

  /** False if it still is not so after some seconds of play. */
  private async playUntil(isSo: () => unknown, seconds: number) {
    const { page } = this;
    const start = performance.now();
    let played = 0;
    while (!isSo()) {
      if (played > seconds && performance.now() - start > REAL_PATIENCE) return false;
      // While a file is on its way, the player waits as long as the game does.
      if (!page.filesToCome) played += FRAME;
      await this.wait(FRAME);
    }
    page.draw();
    // A finger meets things where the last picture has shown them, and must lift before the next one.
    this.frame = 0;
    return true;
  }

  /**
   * Answers that are there by now go on. Files come in real time, and meanwhile the game must not run ahead: it
   * would lose patience with them on a busy machine.
   */
  private async othersTurn(played: number) {
    // Quicker than with a timer.
    await scheduler.postTask(() => {});
    if (this.page.filesToCome) await new Promise((done) => setTimeout(done, played * 1000));
  }

  private get panels() {
    return this.game.Director.layers2D.flatMap(({ panels }) => panels);
  }

  private get openPanels() {
    return this.panels.map(({ name }) => name).join(', ');
  }
}
