import { db } from '../core/db.ts';
import { Group } from '../engine/nodes.ts';
import type { Model } from '../render/Model.ts';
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

/** Any model, with one clip or two that follow each other. */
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
}) {
  static override readonly sourceName = 'ui://debug/DebugModelAnim';
  override readonly PANEL_NAME = '测试';
  override panelMaskAlpha = 1;
  private readonly rootNode = new Group();
  private readonly modelNode = new Group();
  private hand?: NodeOperate;
  private model?: Model;
  private readonly clips = ['', ''];

  override buildUi() {
    const { camera } = this.createScene3DBack(0, 30);
    this.cameraFollow.enabled = false;
    camera.position.set(0, 2, 12);
    camera.angles.set(-15, 0, 0);
    this.linkModelAtBack(this.rootNode.add(this.modelNode));
    this.hand = new NodeOperate(this.scene3DBack, this.rootNode, this.modelNode);
    this.btnLoop.options = ['一次', '循环'];
    this.btnLoop.onChoose = () => this.refresh();
    this.speedSliderNode.title = '速度';
    this.speedSliderNode.init(0, 1);
    this.speedSliderNode.setValue(1);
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
    const change = (id?: string) => {
      this.unLinkModelAtBack(this.model);
      this.model = this.linkModelAtBack(id, this.modelNode) as Model | undefined;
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

  on_click_btnPlay() {
    this.refresh();
  }

  override dispose() {
    this.hand?.dispose();
    super.dispose();
  }

  private chooseClip(place: 0 | 1) {
    const ids = Object.keys(db.get_animation_db_map());
    const change = (id = '') => {
      this.clips[place] = id;
      this.refresh();
    };
    EditorList.openPanel(ids, (index) => change(ids[index]), WIDTH, change);
  }

  private refresh() {
    const { model, clips } = this;
    const speed = this.speedSliderNode.getValue() ?? 1;
    const isLoop = this.btnLoop.index === 1;
    this.modelIdText.text = model?.modelId ?? '';
    [this.animIdText1.text, this.animIdText2.text] = clips;
    this.speedText.text = `播放速度:${speed}`;
    if (!model || !clips[0]) return;
    if (clips[1]) model.playAnims(0, clips, isLoop);
    else model.playAnim(clips[0], 0, isLoop);
    model.setSpeed(speed);
  }
}
