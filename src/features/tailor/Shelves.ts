import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { BaseFacade } from '../../economy/BaseFacade.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { motions } from '../../ui/motion/motions.ts';
import type { PanelBase } from '../../ui/PanelBase.ts';
import type { Fields } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomDIYPart } from './CustomDIYPart.ts';
import { drawFreeTry, isLocked, suppliesOf, UNLOCK, type Kind, type Supply } from './supplies.ts';

/** What a screen binds for them. */
export const SHELVES = {
  CC_comModelList: UiNode,
  CC_comColorList: UiNode,
  CC_comPrintList: UiNode,
  CC_comHangingList: UiNode,
  CC_listModels: List,
  CC_listColors: List,
  CC_listPrints: List,
  CC_listHangings: List,
};

/** Lessons of the workshop: to choose a pattern, to go on, to choose a colour, to spray it. */
export const LESSONS = { model: 1901, next: 1902, color: 1903, spray: 1904 };
const FREE = '幸运降临！本次可以[color=#f865a0]免费试用[/color]这个部件哦！';
/** The first order, by its id in `make_clothes_style_db`. */
const FIRST_STYLE = 1;

/**
 * What there is to sew with, one shelf after the other. A locked thing costs a video, and one of them is
 * free to try at each visit.
 */
export class Shelves {
  /** The id that was chosen last on each shelf. */
  readonly chosen: Partial<Record<Kind, number>> = {};
  private kind?: Kind;
  private readonly free = drawFreeTry();
  /** Things whose video the player has been told of in this visit. */
  private readonly offered = new Set<string>();

  constructor(
    private readonly screen: PanelBase & Fields<typeof SHELVES>,
    private readonly use: (supply: Supply) => void,
  ) {
    for (const [shelf] of Object.values(this.all)) shelf.visible = false;
    Global.registerListeners(screen, { ADV_SHOW_SUC: () => this.refresh() });
  }

  /** Opens a shelf in the place of the one before. */
  open(kind: Kind) {
    this.close();
    this.kind = kind;
    const [shelf, list] = this.all[kind];
    shelf.visible = true;
    void motions.enter(shelf);
    list.fill(suppliesOf(kind), {
      draw: (cell: CustomDIYPart, supply) => this.draw(cell, supply),
      tap: (supply, index) => this.tap(supply, index),
    });
  }

  close() {
    if (this.kind) void motions.leave(this.all[this.kind][0]);
    this.kind = undefined;
  }

  private refresh() {
    if (this.kind) this.all[this.kind][1].refresh();
  }

  /** Nothing is chosen on that shelf any more. */
  putBack(kind: Kind) {
    delete this.chosen[kind];
    this.all[kind][1].refresh();
  }

  choose(supply?: Supply) {
    // A question or a video may have taken longer than the step.
    if (!supply || supply.kind !== this.kind) return;
    this.chosen[supply.kind] = supply.id;
    this.all[supply.kind][1].refresh();
    this.use(supply);
  }

  private get all(): Record<Kind, [shelf: UiNode, list: List]> {
    const { screen } = this;
    return {
      model: [screen.comModelList, screen.listModels],
      color: [screen.comColorList, screen.listColors],
      print: [screen.comPrintList, screen.listPrints],
      hanging: [screen.comHangingList, screen.listHangings],
    };
  }

  private draw(cell: CustomDIYPart, supply: Supply) {
    const { kind, id } = supply;
    cell.fillData(supply, this.chosen[kind] === id, this.isFree(supply));
    if (kind === 'model') mgrGuide.registerGuideNode(`PanelDIYOperationMain.model${id}`, cell);
    const isFirst = kind === 'color' && id === db.get_make_clothes_style_db(FIRST_STYLE)?.colorId;
    if (isFirst) mgrGuide.registerGuideNode('PanelDIYOperationMain.firstColor', cell);
    if (!isLocked(supply) || this.offered.has(kind + id)) return;
    this.offered.add(kind + id);
    mgrAdv.statisVideoShow(UNLOCK);
  }

  private tap(supply: Supply, index: number) {
    const { kind, id } = supply;
    if (kind === 'model')
      teach(`PanelDIYOperationMain.clickModel${index}`, LESSONS.model, LESSONS.next);
    if (kind === 'color')
      teach('PanelDIYOperationMain.clickFirstColor', LESSONS.color, LESSONS.spray);
    const isChosen = this.chosen[kind] === id;
    // An ornament can be hung on once more, and sparkles each time.
    if (isChosen && kind !== 'hanging') return;
    if (isChosen || !isLocked(supply)) return this.choose(supply);
    if (!this.isFree(supply)) {
      return void mgrAdv.watch(UNLOCK, { kind, id }, () => this.unlock(supply));
    }
    mgrTip.alertPromptDiy(FREE, '提示', () => this.choose(supply), undefined, '好的');
  }

  private isFree({ kind, id }: Supply) {
    return this.free?.kind === kind && this.free.id === id;
  }

  private unlock(supply: Supply) {
    BaseFacade.mItem.addItem(supply.itemId, 1, '解锁部件');
    mgrTip.addGotItemTip(supply.itemId, 1);
    if (!this.screen.hasClosed) this.choose(supply);
  }
}

/** What the player has tapped ends one lesson, and the next one begins. */
function teach(event: string, lesson: number, next: number) {
  mgrGuide.sendGuideMsg(event);
  if (mgrGuide.isFinished(lesson)) mgrGuide.startGuide(next);
}
