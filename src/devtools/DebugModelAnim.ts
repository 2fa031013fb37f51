/*
 * A stage for trying out models, clips and effects. The select buttons open lists whose choice is
 * kept in fields, and for models and clips refresh then writes the labels and plays what is
 * chosen. The model hangs in modelNode, which lies in rootNode; both nodes stay while models come
 * and go, so the controls and the effects can hold on to them.
 */
import { EFFECTS, type EffectName } from '../../content/effects/index.ts';
import { db } from '../core/db.ts';
import { Group } from '../engine/nodes.ts';
import type { Model } from '../render/Model.ts';
import { endEffects, playEffect } from '../render/playEffect.ts';
import { withNodes } from '../ui/withNodes.ts';
import { Button } from '../uikit/Button.ts';
import { Choice } from '../uikit/Choice.ts';
import { Label } from '../uikit/Label.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { CustomEditorSlider } from './CustomEditorSlider.ts';
import { DebugBase } from './DebugBase.ts';
import { EditorList } from './EditorList.ts';
import { NodeOperate } from './NodeOperate.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugModelAnim: void;
  }
}

/** Of a name in the lists: three of them stand side by side. */
const WIDTH = 150;

/** Any model, with one clip or two that follow each other, and an effect around it. */
export class DebugModelAnim extends withNodes(DebugBase, {
  CC_btnClose: ScaleButton,
  CC_btnSelectModel: Button,
  CC_btnSelectAnim1: Button,
  CC_btnSelectAnim2: Button,
  CC_btnPlay: Button,
  CC_btnLoop: Choice,
  CC_speedSliderNode: CustomEditorSlider,
  CC_modelIdText: Label,
  CC_animIdText1: Label,
  CC_animIdText2: Label,
  CC_speedText: Label,
  CC_btnSelectEffect: Button,
  CC_btnPlayEffect: Button,
  CC_btnStopEffect: Button,
  CC_effectText: Label,
}) {
  static override readonly sourceName = 'ui://debug/DebugModelAnim';
  override readonly PANEL_NAME = '测试';
  override panelMaskAlpha = 1;
  private readonly rootNode = new Group();
  private readonly modelNode = new Group();
  private hand?: NodeOperate;
  private model?: Model;
  /**
   * The first and the second clip, by their place. An empty text means none is chosen.
   */
  private readonly clips = ['', ''];
  private effect?: EffectName;

  override buildUi() {
    const { camera } = this.createScene3DBack(0, 30);
    // The camera is placed by hand below, so the follower must not move it.
    this.cameraFollow.enabled = false;
    camera.position.set(0, 2, 12);
    camera.angles.set(-15, 0, 0);
    this.linkModelAtBack(this.rootNode.add(this.modelNode));
    // Gets both nodes, not the model, and so goes on working when another model is chosen.
    this.hand = new NodeOperate(this.scene3DBack, this.rootNode, this.modelNode);
    this.btnLoop.options = ['一次', '循环'];
    this.btnLoop.onChoose = () => this.refresh();
    this.speedSliderNode.init(0, 1);
    this.speedSliderNode.setValue(1);
    // A change of speed reaches the running clip directly, without starting it again as refresh
    // would.
    this.speedSliderNode.onChangeCallback((speed) => {
      this.model?.setSpeed(speed);
      this.speedText.text = `播放速度:${speed}`;
    });
    this.refresh();
  }

  on_click_btnClose() {
    this.close();
  }

  on_click_btnSelectModel() {
    const ids = Object.keys(db.get_model_db_map());
    // Takes an id rather than an index, because it is also handed to the list as it is. Without an
    // id the old model goes and none takes its place.
    const change = (id?: string) => {
      this.unLinkModelAtBack(this.model);
      this.model = this.linkModelAtBack(id, this.modelNode) as Model | undefined;
      // The clips chosen before are kept and begin at once on the new model.
      this.refresh();
    };
    EditorList.openPanel(ids, (index) => change(ids[index]), WIDTH, change);
  }

  on_click_btnSelectAnim1() {
    this.chooseClip(0);
  }

  on_click_btnSelectAnim2() {
    this.chooseClip(1);
  }

  /**
   * Starts the chosen clips from the beginning, with the loop and speed set now.
   */
  on_click_btnPlay() {
    this.refresh();
  }

  on_click_btnSelectEffect() {
    const names = Object.keys(EFFECTS) as EffectName[];
    const change = (name?: EffectName) => {
      this.effect = name;
      this.effectText.text = name ?? '';
    };
    EditorList.openPanel(names, (index) => change(names[index]), WIDTH, change);
  }

  on_click_btnPlayEffect() {
    // Played on the node around the model, where the stop button ends it again.
    if (this.effect) playEffect(this.modelNode, this.effect);
  }

  on_click_btnStopEffect() {
    endEffects(this.modelNode);
  }

  override dispose() {
    // Released before the panel, whose scene it was given.
    this.hand?.dispose();
    super.dispose();
  }

  private chooseClip(place: 0 | 1) {
    const ids = Object.keys(db.get_animation_db_map());
    // No id becomes an empty text, which clears this place.
    const change = (id = '') => {
      this.clips[place] = id;
      this.refresh();
    };
    EditorList.openPanel(ids, (index) => change(ids[index]), WIDTH, change);
  }

  /**
   * The one way to bring the labels and the model in line with the choices, called after each
   * change of model, clip or loop.
   */
  private refresh() {
    const { model, clips } = this;
    const speed = this.speedSliderNode.getValue() ?? 1;
    // The second option, 循环, has index 1. Before a choice is made, the clips play once unless the
    // tab starts there.
    const isLoop = this.btnLoop.index === 1;
    this.modelIdText.text = model?.modelId ?? '';
    [this.animIdText1.text, this.animIdText2.text] = clips;
    this.speedText.text = `播放速度:${speed}`;
    // The labels are up to date by now. A second clip without a first plays nothing.
    if (!model || !clips[0]) return;
    if (clips[1]) model.playAnims(0, clips, isLoop);
    else model.playAnim(clips[0], 0, isLoop);
    // Set on every start, so that a newly chosen model also runs at the speed of the slider.
    model.setSpeed(speed);
  }
}
