/** A plot to play with: each tap cares for the plant, which then grows into its next stage. */
import { CanvasTexture, Group, Sprite, SpriteMaterial, SRGBColorSpace, Vector3 } from 'three';
import { EFFECTS } from '../../../content/effects/index.ts';
import { Effect } from '../../../src/engine/effects/Effect.ts';
import { FLOWER_KINDS } from '../../../content/art/kit/icons/flowers.ts';
import { makeIcons } from '../../../content/art/kit/icons/index.ts';
import { Model } from './models.ts';

/** What a plant asks for in each stage, and the tool that gives it. */
const CARE = [
  { icon: 'icon-wateringCan', tool: 'jiaoshui' },
  { icon: 'icon-fertiliser', tool: 'shifei' },
  { icon: 'icon-sun', tool: 'e_hy_sun' },
  { icon: 'icon-gift', tool: 'bozhong' },
];

const icons = makeIcons();

/**
 * Paints one speech-bubble material: a disc with a rim on a 128 pixel canvas, and the icon in its
 * middle (22 + 84 / 2 = 64).
 */
async function bubble(icon: string): Promise<SpriteMaterial> {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 128;
  const g = canvas.getContext('2d');
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(icons[icon].svg)}`;
  // The picture must be decoded before `drawImage`, or the bubble would stay empty.
  await image.decode();
  if (g) {
    // Seven radians are more than a full turn (about 6.28), so the circle closes.
    g.arc(64, 64, 56, 0, 7);
    g.fillStyle = '#fffaf5';
    g.fill();
    g.strokeStyle = '#ffc6d5';
    g.lineWidth = 6;
    g.stroke();
    g.drawImage(image, 22, 22, 84, 84);
  }
  const map = new CanvasTexture(canvas);
  map.colorSpace = SRGBColorSpace;
  return new SpriteMaterial({ map, depthTest: false });
}

/**
 * In the order of `CARE`, so a stage number indexes both. All plots share these materials, so no
 * single plot may dispose of one.
 */
const bubbles = await Promise.all(CARE.map(({ icon }) => bubble(icon)));

export class Plot extends Group {
  private readonly bubble = new Sprite();
  private plant?: Model;
  private tool?: Model;
  private sparkle?: Effect;
  private busy = false;
  private caredFor = 0;
  private grown = 0;
  private stage = 0;

  constructor(
    private kind: number,
    private readonly level: number,
  ) {
    super();
    this.bubble.scale.setScalar(0.2);
    this.bubble.renderOrder = 9;
    this.add(this.bubble);
    void this.putSign();
  }

  /**
   * Swaps the plant for that of another stage. Kind 3 at level 5 in stage 2 loads
   * `flower03_03_lv5`. The old plant is disposed of only once the new one is there, so the bed is
   * not bare while loading.
   */
  async show(stage: number) {
    const names = ['01', '02', `03_lv${this.level}`, `04_lv${this.level}`];
    const plant = await Model.load(`flower${String(this.kind).padStart(2, '0')}_${names[stage]}`);
    this.plant?.dispose();
    this.plant = plant;
    this.stage = stage;
    this.grown = 0;
    this.add(plant.root);
    this.bubble.material = bubbles[stage];
    this.bubble.visible = true;
  }

  /** Brings the tool, and after a second the next stage. */
  async care() {
    // Set before the first `await`, so a second tap while the tool loads does nothing. `grow`
    // clears it once the next stage stands.
    if (this.busy) return;
    this.busy = true;
    this.bubble.visible = false;
    const harvest = this.stage === CARE.length - 1;
    const tool = await Model.load(CARE[this.stage].tool);
    if (harvest) {
      this.plant?.dispose();
      this.plant = undefined;
      // Kinds count from 1: the last one leaves no remainder and so leads back to 1.
      this.kind = (this.kind % FLOWER_KINDS.length) + 1;
    }
    tool.root.position.y = harvest ? 0.5 : this.operatePos().y + 0.5;
    this.add(tool.root);
    this.tool = tool;
    // `update` counts this up even when no tool is there, so without the reset the new tool would
    // vanish on the next frame.
    this.caredFor = 0;
  }

  update(seconds: number) {
    this.grown = Math.min(1, this.grown + seconds / 0.3);
    const t = this.grown - 1;
    // Springs up within 0.3 seconds and a little beyond its size: t = -1 gives 0, t = -0.5 gives
    // about 1.09, t = 0 gives 1. The lower bound keeps the scale from becoming zero, which could
    // not be inverted.
    this.plant?.root.scale.setScalar(Math.max(0.001, 1 + 2.7 * t ** 3 + 1.7 * t ** 2));
    this.plant?.update(seconds);
    this.tool?.update(seconds);
    this.caredFor += seconds;
    // `grow` drops the tool before its first `await`, so the next frame does not start it again.
    if (this.tool && this.caredFor > 1) void this.grow();
    this.sparkle?.update(seconds);
    this.bubble.position.copy(this.operatePos());
  }

  /** The sign stands on the side of the garden path. */
  private async putSign() {
    const sign = await Model.load(`pz${this.level}`);
    // Read after the load, when the creator has already placed the plot. A plot at negative x gets
    // its sign at +0.38, one at positive x at -0.38.
    sign.root.position.set(-0.38 * Math.sign(this.position.x), 0, 0.16);
    this.add(sign.root);
  }

  private async grow() {
    this.tool?.dispose();
    this.tool = undefined;
    await this.show((this.stage + 1) % CARE.length);
    this.sparkle?.dispose();
    this.sparkle = new Effect('e_grow_star', EFFECTS.e_grow_star, 'world');
    this.add(this.sparkle);
    this.busy = false;
  }

  /**
   * Where the bubble and the tool go, in the plot's own coordinates because both are its children.
   * With no plant, or none with such a node, it is the plot's origin.
   */
  private operatePos(): Vector3 {
    const node = this.plant?.node('operate_pos');
    return node ? this.worldToLocal(node.getWorldPosition(new Vector3())) : new Vector3();
  }
}
