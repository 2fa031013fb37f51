import { Tweens } from '../../core/Tweens.ts';
import { CustomComponent } from '../../ui/CustomComponent.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import type { UiNode } from '../../uikit/UiNode.ts';

/** Pixels: of a long line, of the paper beside and above what is on it, and of the smallest paper. */
const LINE = 172;
const RIM = { x: 22, y: 20 };
const LEAST = { width: 96, height: 68 };
/** The lower edge of the paper, where the tail begins. The paper ends in a shadow. */
const EDGE = -4;
const SHADOW = 3;

/** What a pupil says, on a paper that is no larger than the words: it must not hide the classmates behind it. */
export class CustomCoursorBubble extends withNodes(CustomComponent, {
  CC_imagePaper: Picture,
  CC_labelWords: Label,
  CC_loaderPicture: Loader,
}) {
  static readonly sourceName = 'ui://course/CustomCoursorBubble';
  private side = 0;

  /** How far the paper reaches to either side. */
  get halfWidth() {
    return this.imagePaper.width / 2;
  }

  /** The upper right corner of the paper, as its parent counts. */
  get corner() {
    const { x, y } = this.imagePaper;
    return this.parent?.toLocal({ x: x + this.halfWidth, y: y - this.imagePaper.height / 2 }, this);
  }

  /** So far the paper stands beside its tail: at the edge of a room one could not read it otherwise. */
  set lean(pixels: number) {
    this.side = pixels;
    for (const node of [this.imagePaper, this.labelWords, this.loaderPicture]) {
      node.x = this.width / 2 + pixels;
    }
  }

  say(words: string, letters = 20) {
    const { labelWords, loaderPicture } = this;
    loaderPicture.src = '';
    labelWords.size = letters;
    labelWords.width = 0;
    labelWords.text = words;
    if (labelWords.width > LINE) labelWords.width = LINE;
    this.fit(labelWords);
  }

  show(picture: string) {
    this.labelWords.text = '';
    this.loaderPicture.src = picture;
    this.fit(this.loaderPicture);
  }

  /** Pops up, and goes again after so many seconds. */
  popUp(seconds: number) {
    // Larger than 0 from this moment on: screens tell by the scale whether the pupil speaks.
    this.scale.set(0.01);
    Tweens.tween(this)
      .to(0.5, Tweens.PROP.SCALE1, Tweens.OPTION.BACK_OUT)
      .delay(seconds)
      .to(0.3, Tweens.PROP.SCALE0)
      .start();
  }

  private fit(content: UiNode) {
    const { imagePaper } = this;
    imagePaper.width = Math.max(LEAST.width, content.width + 2 * RIM.x);
    imagePaper.height = Math.max(LEAST.height, content.height + 2 * RIM.y);
    imagePaper.y = EDGE - imagePaper.height / 2;
    content.y = imagePaper.y - SHADOW;
    this.lean = this.side;
  }
}
