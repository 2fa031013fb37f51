import type { Loader } from '../uikit/Loader.ts';
import type { Picture } from '../uikit/Picture.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import type { Stars } from '../uikit/Stars.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { Latest } from '../engine/Latest.ts';
import { Portraits } from '../render/Portraits.ts';
import { motions } from '../ui/motions.ts';
import { lookOf, type Part } from './clothes.ts';

/** A tile of the wardrobe: a picture of the part, its quality, and whether she wears it. */
export class CustomRoomPart extends ScaleButton {
  private readonly wish = new Latest();
  private part?: Part;

  async fillData(part: Part, isWorn: boolean) {
    this.find<Stars>('listStar').count = part.level;
    this.find<Picture>('spriteBg').src = `tile-${part.level}`;
    this.find('spriteSelected').visible = isWorn;
    if (part === this.part) return;
    this.part = part;
    const icon = this.find<Loader>('imageIcon');
    icon.visible = false;
    // Tiles show other parts when one scrolls, and are gone with their screen.
    const picture = await this.wish.only(Portraits.of(lookOf(part)));
    if (!picture) return;
    icon.texture = picture;
    icon.visible = true;
    void motions.pop(icon);
  }

  override destroy() {
    this.wish.drop();
    super.destroy();
  }

  private find<Node extends UiNode = UiNode>(name: string) {
    return this.getChildByLabel(`CC_${name}`, true) as Node;
  }
}
