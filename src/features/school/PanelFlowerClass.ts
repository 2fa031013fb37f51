import { db } from '../../core/db.ts';
import { Global } from '../../core/Global.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { CNewFlowerType } from '../../people/pupil/CFlowerType.ts';
import { mgrSchool } from '../../people/pupil/mgrSchool.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { List } from '../../uikit/List.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomCourseFlowerPartIcon } from './CustomCourseFlowerPartIcon.ts';
import { CustomHelpPart } from './CustomHelpPart.ts';
import { firstParts, partsOf } from './floristParts.ts';
import { vAvatarFlower } from './vAvatarFlower.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelFlowerClass: { confirmCallback?(partIds: number[]): void; cancelCallback?(): void };
  }
}

const VIDEO = 'unlock_flower';
const SIZE = 0.8;

/** The player makes the bouquet that her pupils will copy. */
export class PanelFlowerClass extends withNodes(PanelBase3D, {
  CC_compStarPos: UiNode,
  CC_buttonBack: ScaleButton,
  CC_buttonSummit: ScaleButton,
  CC_buttonBaozhuang: CustomHelpPart,
  CC_buttonFlower: CustomHelpPart,
  CC_buttonDec: CustomHelpPart,
  CC_listParts: List,
}) {
  static override readonly sourceName = 'ui://course/PanelFlowerClass';
  override readonly PANEL_NAME = '课堂布置作业';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  declare context: Panels['PanelFlowerClass'];
  private readonly avatar = new vAvatarFlower();
  private curPartIds: number[] = [];

  override getPreLoadResoure() {
    return vAvatarFlower.filesFor(firstParts());
  }

  override buildUi() {
    this.compStarPos.addChild(this.avatar).scale.set(SIZE);
    this.avatar.fillByPartIds(firstParts());
    this.choose(CNewFlowerType.BAO_ZHUANG);

    mgrGuide.registerGuideNode('PanelFlowerClass.confirm', this.buttonSummit);
    mgrGuide.registerGuideNode('PanelFlowerClass.part1', this.buttonBaozhuang);
    mgrGuide.registerGuideNode('PanelFlowerClass.part2', this.buttonFlower);
    mgrGuide.registerGuideNode('PanelFlowerClass.part3', this.buttonDec);
    Global.registerListeners(this, { ADV_SHOW_SUC: this.refresh });
    mgrSound.play('helloAgain');
    if (mgrAdv.checkActive(VIDEO)) mgrAdv.statisVideoShow(VIDEO);
  }

  override onUncover() {
    void motions.pop(this.compStarPos);
    super.onUncover();
  }

  on_click_buttonBaozhuang() {
    mgrGuide.sendGuideMsg('PanelFlowerClass.clickPart1');
    this.choose(CNewFlowerType.BAO_ZHUANG);
  }

  on_click_buttonFlower() {
    mgrGuide.sendGuideMsg('PanelFlowerClass.clickPart2');
    this.choose(CNewFlowerType.FLOWER);
  }

  on_click_buttonDec() {
    mgrGuide.sendGuideMsg('PanelFlowerClass.clickPart3');
    this.choose(CNewFlowerType.DEC);
  }

  on_click_buttonSummit() {
    this.closeWith(() => {
      mgrGuide.sendGuideMsg('PanelFlowerClass.clickConfirm');
      this.context.confirmCallback?.(this.avatar.structAvatar.getUsedPartIds(true));
    });
  }

  on_click_buttonBack() {
    this.closeWith(() => this.context.cancelCallback?.());
  }

  private choose(kind: CNewFlowerType) {
    this.buttonBaozhuang.select(kind === CNewFlowerType.BAO_ZHUANG);
    this.buttonFlower.select(kind === CNewFlowerType.FLOWER);
    this.buttonDec.select(kind === CNewFlowerType.DEC);
    const shelf = Object.values(db.get_new_flower_part_db_map());
    this.curPartIds = shelf.filter(({ type }) => type === Number(kind)).map(({ id }) => id);
    this.curPartIds.sort((a, b) => a - b);
    this.refresh();
    this.listParts.showItem(0);
  }

  private refresh() {
    const { structAvatar } = this.avatar;
    this.listParts.fill(this.curPartIds, {
      draw: (cell: CustomCourseFlowerPartIcon, partId, index) => {
        const isUsed = partsOf([partId]).some((id) => structAvatar.isPartUsed(id));
        cell.fillData(partId, index, isUsed);
      },
      tap: (partId, index) => this.take(partId, index),
    });
  }

  private take(partId: number, index: number) {
    if (this.isClosing) return;
    if (!mgrSchool.getFlowerState(partId)) {
      mgrAdv.watch(VIDEO, { partId }, () => this.unlock(partId));
      return;
    }
    mgrGuide.sendGuideMsg(`PanelFlowerClass.clickItem${index + 1}`);
    this.put(partId);
  }

  private put(partId: number) {
    mgrSound.play('putOn');
    this.avatar.fillByPartIds(partsOf([partId]));
    this.refresh();
  }

  /** The part is the player's for good, even if she has left before the end of the video. */
  private unlock(partId: number) {
    mgrSchool.openFlowerState(partId);
    if (!this.isClosing) this.put(partId);
  }
}
