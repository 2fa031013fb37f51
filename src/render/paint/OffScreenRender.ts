import { Container, Sprite } from 'pixi.js';
import { Mesh, OrthographicCamera, PlaneGeometry } from 'three';
import type { RenderTexture } from '../../engine/RenderTexture.ts';
import type { GameMaterial } from '../materials/GameMaterial.ts';

/** A picture for a canvas. */
export interface DrawObject {
  /** Says how large it is, how it is turned, how much one sees of it, and by `zIndex` what it lies above. */
  sprite: Sprite;
  /** Where its middle lies, in pixels from the upper left corner. */
  offsetX: number;
  offsetY: number;
  /** A material that draws it in place of the plain picture, and its values. */
  shaderClass?: new () => GameMaterial;
  shaderParam?: object;
}

const camera = new OrthographicCamera(-0.5, 0.5, 0.5, -0.5, 0, 2);
camera.position.z = 1;

const NOTHING = new Container();

/** All pictures of the game begin with their top row. */
const SHAPE = new PlaneGeometry();
const { uv } = SHAPE.attributes;
for (let i = 0; i < uv.count; i++) uv.setY(i, 1 - uv.getY(i));

/** Draws pictures on canvases, many at once. Nothing is made anew for the next ones. */
export class OffScreenRender {
  private readonly page = new Container();
  private readonly copies: Sprite[] = [];
  private readonly sheets = new Map<new () => GameMaterial, Mesh<PlaneGeometry, GameMaterial>>();
  private isRealTime = false;

  /** From now on, pictures add up on what is there. */
  enableIncrementDraw() {
    this.isRealTime = false;
  }

  /** From now on, they take its place. */
  enableRealTimeDraw() {
    this.isRealTime = true;
  }

  draw(object: DrawObject, target?: RenderTexture) {
    this.drawSprites([object], target);
  }

  drawSprites(objects: readonly DrawObject[], target?: RenderTexture) {
    if (!target) return;
    if (this.isRealTime) target.paint(NOTHING);
    const plain: DrawObject[] = [];
    for (const object of [...objects].sort((a, b) => a.sprite.zIndex - b.sprite.zIndex)) {
      if (!object.shaderClass) {
        plain.push(object);
        continue;
      }
      this.drawPlain(plain.splice(0), target);
      this.drawSheet(object, target);
    }
    this.drawPlain(plain, target);
  }

  destroy() {
    this.page.destroy({ children: true });
    for (const sheet of this.sheets.values()) sheet.material.dispose();
  }

  /** All in one go. */
  private drawPlain(objects: readonly DrawObject[], target: RenderTexture) {
    if (!objects.length) return;
    const { page, copies, isRealTime } = this;
    while (copies.length < objects.length) {
      copies.push(page.addChild(new Sprite({ anchor: 0.5 })));
    }
    copies.forEach((copy, i) => {
      copy.visible = i < objects.length;
      if (!copy.visible) return;
      const { sprite, offsetX: x, offsetY: y } = objects[i];
      const { texture, tint, alpha, angle, width, height } = sprite;
      const blendMode = isRealTime ? 'normal' : 'add';
      Object.assign(copy, { texture, tint, alpha, angle, blendMode, x, y });
      copy.setSize(width, height);
    });
    target.paint(page, false);
  }

  private drawSheet(object: DrawObject, target: RenderTexture) {
    const { sprite, offsetX, offsetY, shaderClass: Shader, shaderParam } = object;
    if (!Shader) return;
    const sheet = this.sheets.get(Shader) ?? new Mesh(SHAPE, new Shader());
    this.sheets.set(Shader, sheet);
    const given = Object.keys(shaderParam ?? {}).join();
    // Only then: to switch parts of a shader off and on again makes it anew.
    if (sheet.name !== given) sheet.material.reset();
    sheet.name = given;
    Object.assign(sheet.material, shaderParam);
    const { width, height } = target;
    sheet.position.set(offsetX / width - 0.5, 0.5 - offsetY / height, 0);
    sheet.scale.set(sprite.width / width, sprite.height / height, 1);
    sheet.angles.z = -sprite.angle;
    target.draw(sheet, camera, false);
  }
}
