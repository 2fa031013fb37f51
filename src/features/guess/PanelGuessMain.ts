import { db, type Row } from '../../core/db.ts';
import { mgrGameResVersion } from '../../core/mgrGameResVersion.ts';
import { Tweens } from '../../core/Tweens.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { mgrSdk } from '../../host/mgrSdk.ts';
import { offerRecording, startRecording } from '../../offers/offerRecording.ts';
import { Director } from '../../ui/Director.ts';
import { EffectView } from '../../ui/scene/EffectView.ts';
import { DropIcon } from '../../ui/tips/DropIcon.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { Story } from '../../ui/Story.ts';
import { UiHelper } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { fetchPictures } from '../../uikit/pictures.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomGuessPart } from './CustomGuessPart.ts';
import { drawPuzzle, type Puzzle } from './drawPuzzle.ts';
import { mgrGuessPart, type GuessProgress } from './mgrGuessPart.ts';
import { RoleAvatar2d } from './RoleAvatar2d.ts';
import { PRIZE, PrizeBar } from './PrizeBar.ts';
import { TRIES, Tries } from './Tries.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    /** Without an id it is the newest game. */
    PanelGuessMain: { gameId?: number };
  }
}

const COVER = 'res/record/guess.jpg';
const UNSEEN = '等她换好衣服再猜吧';
/** Seconds after which the game goes on, whatever is missing. For the girl's clothes it waits longer. */
const LATE = 3;
const UNDRESSED = 8;
/** Seconds in which the screen clears, before another game comes. */
const CHANGE = 0.4;
/** Seconds of the way to the prize, and how many pixels it rises. */
const FLIGHT = 0.5;
const ARC = 200;
/** Pixels from the middle of the girl up to the cloud that rains on her. */
const CLOUD = 270;
/** Pixels around the girl in which sparks fly. */
const SPARKS = 520;
/** The flat girl, compared with her pictures. */
const SIZE = 0.78;

/** A puzzle, and the girl who shows it. */
interface Act {
  puzzle: Puzzle;
  girl: RoleAvatar2d;
  /** Until all is there that one will see of both. */
  arrival: Promise<unknown>;
  /** It has come, apart from what is missing. */
  isHere?: boolean;
}

/** A girl stands on the stage as a shadow. Which of three things does she wear? */
export class PanelGuessMain extends withNodes(PanelBase3D, {
  ...PRIZE,
  ...TRIES,
  CC_loaderTitile: Loader,
  CC_comButtons: UiNode,
  CC_comAvatar: UiNode,
  CC_comGuessTip: UiNode,
  CC_labelGuessTypeName: Label,
  CC_comGuessParts: UiNode,
  CC_buttonRewardPreview: ScaleButton,
  CC_buttonBack: ScaleButton,
}) {
  static override readonly sourceName = 'ui://guesspart/PanelGuessMain';
  override readonly PANEL_NAME = '猜部件';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelGuessMain'];
  gameId = 0;
  /** What the player is guessing. */
  puzzle?: Puzzle;
  private otherGameIds: number[] = [];
  private readonly prize = new PrizeBar(this);
  private readonly tries = new Tries(this);
  private avatar2d?: RoleAvatar2d;
  /** The next girl dresses behind the stage, so that it is never empty for long. */
  private next?: Act;
  /** One puzzle after the other, until the player turns to another game. */
  private story?: Story;
  /** Takes the player's answer, while a question waits for one. */
  private answer?: (button: CustomGuessPart) => void;

  override buildUi() {
    for (const button of this.answers) {
      UiHelper.addClickEvent(button, () => this.answer?.(button), 'tap', 0);
    }
    (this.comButtons.children as UiNode[]).forEach((button, i) => {
      UiHelper.addClickEvent(button, () => this.selectGame(i), 'tap');
    });
    this.fillData(this.context.gameId ?? mgrGuessPart.getCurGameResGuessId());
    this.schedule(1, () => this.tries.refresLeftCount());
    // Behind the answers.
    this.comAvatar.addChild(new EffectView('eff_ui_cfz_star', SPARKS));
    startRecording();
  }

  override onUncover() {
    super.onUncover();
    void this.play();
  }

  on_click_buttonAdd() {
    this.tries.offer();
  }

  on_click_buttonRewardPreview() {
    Director.openPanelWithSingleton('PanelGuessPreview', { gameId: this.gameId });
  }

  on_click_buttonBack() {
    mgrSdk.stopRecordVideo();
    PanelWarpWithAnim.warp('PanelMain');
  }

  /** The shadow stands there, and the player may answer. */
  get isWaiting() {
    return this.answer !== undefined;
  }

  private get game() {
    return db.get_guess_guess_happy_db(this.gameId);
  }

  get answers() {
    return this.comGuessParts.children as CustomGuessPart[];
  }

  /** Shows a game, and doors to all others. */
  private fillData(gameId: number) {
    this.gameId = gameId;
    const { game } = this;
    if (!game) return;
    mgrSound.play(game.entrySoundId);
    this.loaderTitile.src = game.titleIcon;
    this.labelGuessTypeName.text = db.get_part_2d_type_db(game.guessPartType)?.name ?? '';
    const others = Object.values(db.get_guess_guess_happy_db_map()).filter(
      (other) => other.id !== gameId && mgrGameResVersion.isRowOpened(other),
    );
    this.otherGameIds = others.map(({ id }) => id);
    this.comButtons.children.forEach((button, i) => {
      button.visible = i < others.length;
      const icon = button.getChildByLabel('CC_loaderIcon');
      if (icon instanceof Loader && others[i]) icon.src = others[i].entryIcon;
    });
    this.tries.refresLeftCount();
    void this.prize.show(mgrGuessPart.getGameProgress(gameId));
    this.next?.girl.destroy({ children: true });
    this.next = this.prepare(game);
  }

  private async play() {
    const story = (this.story = new Story(this));
    await story.tell(async () => {
      for (;;) await this.guess(story);
    });
  }

  private async guess(story: Story) {
    const { game, next } = this;
    if (!game || !next) return void (await story.wait(LATE));
    const { puzzle, girl, arrival } = next;
    this.puzzle = puzzle;
    this.avatar2d?.destroy({ children: true });
    this.avatar2d = girl;
    this.answers.forEach((button, i) => button.fillData(puzzle.answers[i]));
    await story.until(UNDRESSED, (done) => void arrival.then(() => done()));
    girl.visible = true;
    await story.until(LATE, (done) => girl.jumpIn(done));

    const { isFirst, button } = await this.find(story, next);
    this.next = this.prepare(game);
    const before = mgrGuessPart.getGameProgress(this.gameId);
    const prizeId = mgrGuessPart.addGameCount(this.gameId);
    await this.collect(story, button, before);
    if (prizeId) {
      mgrTip.addGotItemTip(prizeId, 1);
      await story.until(Infinity, (done) => mgrTip.waitGotItemClear(this, done));
    }
    mgrSound.play(isFirst ? 'girlHappy' : 'girlSad');
    if (isFirst) this.addEffect('eff_ui_ccl_dui', this.comAvatar, 2);
    else this.addEffect('eff_ui_ccl_cuo', this.comAvatar, 2, 1, 0, -CLOUD);
    await story.until(LATE, (done) => girl.react(isFirst, done));
    await story.until(LATE, (done) => girl.jumpOut(done));
    void this.prize.show(mgrGuessPart.getGameProgress(this.gameId));
    await this.offerFilm(story);
  }

  /** Draws a puzzle. The girl who will show it is a shadow, and nobody sees her yet. */
  private prepare(game: Row<'guess_guess_happy_db'>): Act {
    const puzzle = drawPuzzle(game, this.puzzle);
    const girl = this.comAvatar.addChild(new RoleAvatar2d(puzzle.roleId));
    girl.loadPartIds(puzzle.partIds);
    girl.black();
    girl.scale.set(SIZE);
    girl.visible = false;
    const icons = puzzle.answers.map((partId) => db.get_part_2d_db(partId)?.icon ?? '');
    const arrival = Promise.all([girl.arrival, fetchPictures(icons)]);
    const act: Act = { puzzle, girl, arrival };
    void arrival.then(() => (act.isHere = true));
    return act;
  }

  /** Until the player has found the right thing. */
  private async find(story: Story, act: Act) {
    const { girl, puzzle } = act;
    const { rightPartId } = puzzle;
    for (let isFirst = true; ;) {
      const button = await story.until<CustomGuessPart>(Infinity, (done) => (this.answer = done));
      this.answer = undefined;
      if (!button) continue;
      if (!act.isHere || girl.isWaitingFor(rightPartId)) {
        const why = GameFiles.isLineDown ? '网络睡着了' : '路上有点慢';
        mgrTip.showMsgTip(`${why}，${UNSEEN}`);
        continue;
      }
      // Who cannot see it, for its picture is missing, guesses blindly and for nothing.
      if (girl.shows(rightPartId) && !this.tries.take()) continue;
      const isRight = button.partId === rightPartId;
      mgrSound.play(isRight ? 'correct' : 'wrong');
      for (const other of this.answers) other.mark(other === button ? isRight : undefined);
      if (isRight) return { isFirst, button };
      isFirst = false;
      await this.offerFilm(story);
    }
  }

  /** What the player has found flies to the prize. */
  private async collect(story: Story, button: CustomGuessPart, before: GuessProgress) {
    const colour = 2 + this.answers.indexOf(button);
    const icon = DropIcon.from(
      button.localToGlobal(button.width / 2, button.height / 2),
      button.loaderPartIcon.src,
      0.6,
    );
    const { x, y } = this.imageWing.localToGlobal();
    this.addEffect(`eff_ui_qsh_trail_${colour}`, icon);
    await story.until(LATE, (done) => {
      const land = () => {
        // It flies over all screens, and must not stay there if the player has left this one.
        this.removeEffectByOwner(icon);
        icon.putBack();
        done();
      };
      Tweens.tween(icon)
        .sequence(Tweens.jumpTo(FLIGHT, x, y, ARC, 1))
        .call(land)
        .start();
    });
    if (before.isOver) return;
    this.addEffect(`eff_ui_qsh_boom_${colour}`, this.progressBarGuess, 1);
    const after = { ...before, curCount: Math.min(before.maxCount, before.curCount + 1) };
    await this.prize.show(after);
  }

  /** Once all tries are gone, the player may show a film of the game to her friends. */
  private async offerFilm(story: Story) {
    if (!this.tries.areGone) return;
    await story.until(Infinity, (done) => offerRecording(this, done, COVER));
  }

  /** To another game, unless something is under way that belongs to this one. */
  private selectGame(index: number) {
    const gameId = this.otherGameIds[index];
    if (!gameId || !this.isWaiting) return;
    this.answer = undefined;
    this.story?.end();
    const groups = [this.loaderTitile, this.comButtons, this.comGuessTip, this.comGuessParts];
    for (const group of groups) void motions.leave(group);
    this.avatar2d?.jumpOut(() => {});
    this.scheduleOnce(CHANGE, () => {
      this.fillData(gameId);
      for (const group of groups) void motions.enter(group);
      void this.play();
    });
  }
}
