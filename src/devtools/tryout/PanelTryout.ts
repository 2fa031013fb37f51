import { db } from '../../core/db.ts';
import { CHAGE_PART_ANIMATION, PartType } from '../../people/heroine/PartType.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Stage } from '../../engine/Stage.ts';
import { Master } from '../../people/heroine/Master.ts';
import { Turntable } from '../../people/heroine/Turntable.ts';
import { Spine } from '../../render/Spine.ts';
import { touchedPart } from '../../render/touchedPart.ts';
import { effects } from '../../ui/scene/effects.ts';
import { Drift } from '../../ui/motion/Drift.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { motions } from '../../ui/motion/motions.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Petals } from '../../ui/motion/Petals.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { List } from '../../uikit/List.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import type { CustomWindLetter } from './CustomWindLetter.ts';
import { letters, type WindLetter } from './letters.ts';
import { Stroll } from './Stroll.ts';

/** The first of all heroines. */
const HEROINE = 1;
const MUSIC = 'home';
const PUT_ON = 'putOn';
/** Metres above the ground of the light in which the heroine changes. */
const LIGHT = 0.8;
const CAT = 'res/figures/maomi.json';

const REACTIONS = { head: 'clickHead', body: 'clickBody', foot: 'clickFoot' } as const;

/**
 * All layers at once: the heroine stands between scenery and letters, a cat walks on their edge, and petals fall
 * over everything. The wind has brought a thousand letters, and each holds something to wear.
 */
export class PanelTryout extends withNodes(PanelBase3D, {
  CC_clouds: UiNode,
  CC_front: UiNode,
  CC_speech: UiNode,
  CC_labelSpeech: Label,
  CC_labelCount: Label,
  CC_edge: UiNode,
  CC_listLetter: List,
}) {
  static override readonly sourceName = 'ui://tryout/PanelTryout';
  override readonly PANEL_NAME = '层层试穿';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare heroine: Master;
  private opened = letters[0];
  private readonly cat = new Spine(CAT);
  private readonly stroll = new Stroll(500);

  override buildUi() {
    this.inviteHeroine();
    this.edge.addChild(this.cat);
    Scripts.add(this.cat, this.stroll);
    this.addChild(new Petals(14));
    for (const cloud of this.clouds.children) Scripts.add(cloud, new Drift(cloud.width / 20));
    motions.breathe(this.speech);
    this.labelCount.text = `风送来了 [color=#f0608f]${letters.length}[/color] 封信`;
    this.stretchList();
    this.refresh();
    mgrSound.play(MUSIC);
  }

  override dispose() {
    this.heroine?.destroy();
    super.dispose();
  }

  /** The list ends at the foot of the screen, on phones of any shape. */
  private stretchList() {
    const { listLetter: list } = this;
    const height = list.toLocal({ x: 0, y: Stage.height }).y;
    list.centerAt(list.centerX, list.centerY + (height - list.height) / 2);
    list.resize(list.width, height);
  }

  private inviteHeroine() {
    // Before the scenery, and behind the letters.
    const view = this.createScene3DBack(this.resNode.getChildIndex(this.front));
    this.cameraFollow.jumpTo({ distance: 2.9, fov: 45, offset: [0, 0.75, 0] });
    this.heroine = new Master(HEROINE, undefined, partsOf(this.opened));
    this.heroine.setShowAfterLoadedMain();
    // Effects take a moment to draw their pictures, and the heroine comes first.
    this.heroine.registerAllLoadEndCallback(() => effects.play('e_map01', view.scene));
    view.scene.add(this.heroine);
    Scripts.add(view, new Turntable(this.heroine));
    UiHelper.registerTouchEvent(view, (touch) => this.answer(touch));
  }

  private refresh() {
    const { flower, color, suit } = this.opened;
    this.labelSpeech.text = `[color=${color}]${flower}[/color]寄来的 <img src="${iconOf(suit)}" width="30" height="30"/>\n好看吗？`;
    this.listLetter.fill(letters, {
      draw: (cell: CustomWindLetter, letter) =>
        cell.fillData(letter, iconOf(letter.suit), letter === this.opened),
      tap: (letter) => this.open(letter),
    });
  }

  private open(letter: WindLetter) {
    const { heroine } = this;
    this.opened = letter;
    this.refresh();
    mgrSound.play(PUT_ON);
    // Whatever else she wore comes off in the same moment.
    heroine.clear().fillByPartIds(partsOf(letter));
    heroine.registerAllLoadEndCallback(() => {
      effects.play('e_lianxing_dabao', heroine, { y: LIGHT });
      heroine.playAnimation(CHAGE_PART_ANIMATION[PartType.dress] ?? '');
    });
    this.stroll.sit(3);
  }

  private answer({ bClick, stageX, stageY }: TouchState) {
    const part =
      bClick && touchedPart(this.heroine, this.scene3DBack.aim({ x: stageX, y: stageY }));
    if (part) this.heroine[REACTIONS[part]]();
  }
}

/** All that belongs to a suit has its number, and one digit more. */
const partsIn = (suit: number) =>
  Object.values(db.get_part_db_map()).filter(({ id }) => Math.trunc(id / 10) === suit);

const partsOf = ({ suit }: WindLetter) =>
  partsIn(suit)
    .filter(({ type }) => type !== PartType.hair)
    .map(({ id }) => id);

const iconOf = (suit: number) =>
  partsIn(suit).find(({ type }) => type === PartType.dress)?.icon ?? '';
