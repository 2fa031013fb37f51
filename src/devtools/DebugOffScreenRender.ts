/*
 * Draws a tinted, half-transparent sprite into a canvas and shows that canvas as the texture of a
 * plane in the panel's back scene. The canvas, the brush and the render are made with the panel
 * and live as long as it does. buildUi draws once, and dispose gives all three up before the base
 * class cleans up.
 */
import { Mesh, PlaneGeometry, Sprite, Texture } from '../engine/nodes.ts';
import { NormalMaterial } from '../render/materials/NormalMaterial.ts';
import { OffScreenRender } from '../render/paint/OffScreenRender.ts';
import { PaintBrush } from '../render/paint/PaintBrush.ts';
import { PaintCavas } from '../render/paint/PaintCavas.ts';
import { withNodes } from '../ui/withNodes.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { DebugBase } from './DebugBase.ts';

declare module '../ui/Panels.ts' {
  interface Panels {
    DebugOffScreenRender: void;
  }
}

/** Draws on a canvas that is not on the screen, and shows it on a sheet. */
export class DebugOffScreenRender extends withNodes(DebugBase, { CC_btnClose: ScaleButton }) {
  static override readonly sourceName = 'ui://debug/DebugOffScreenRender';
  override readonly PANEL_NAME = '测试离屏绘制';
  private readonly canvas = PaintCavas.createCavas();
  private readonly brush = new PaintBrush();
  private readonly render = new OffScreenRender();

  override buildUi() {
    const { canvas } = this;
    this.brush.reset(canvas);
    const material = new NormalMaterial();
    material.renderMode = NormalMaterial.RENDERMODE_TRANSPARENT;
    material.albedoTexture = canvas.map;
    const sheet = new Mesh(new PlaneGeometry(), material);
    sheet.position.y = 1.2;
    this.linkModelAtBack(sheet);
    const sprite = new Sprite({ texture: Texture.WHITE, tint: '#00ffff', alpha: 0.5 });
    sprite.setSize(200, 200);
    // The sheet's material already holds canvas.map, so what is drawn here shows on it with no
    // further link. The sprite is needed for this one call only.
    this.render.draw({ sprite, offsetX: 128, offsetY: 128 }, canvas);
    sprite.destroy();
  }

  on_click_btnClose() {
    this.close();
  }

  override dispose() {
    this.brush.destroy();
    this.render.destroy();
    // The canvas came from PaintCavas, so it goes back there, while the brush and the render were
    // made with new and are destroyed.
    PaintCavas.recoverCavas(this.canvas);
    super.dispose();
  }
}
