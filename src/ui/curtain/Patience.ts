import { Container, Graphics } from '../../engine/nodes.ts';
import { GameFiles } from '../../engine/GameFiles.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Timers } from '../../engine/Timers.ts';
import { Tween } from '../../engine/Tween.ts';
import { Label } from '../../uikit/Label.ts';
import { Spin } from '../motion/Spin.ts';
import { UpdateCom } from '../motion/UpdateCom.ts';

/** Seconds after which one sees it. */
const DELAY = 0.5;

/**
 * A flower that turns while something is under way. One sees it only if that takes a while. When the line
 * is down it says so, for the game goes on trying.
 */
export class Patience extends Container {
  /** Without words, where a dialog or a card tells the player why it takes so long. */
  constructor(private readonly hasWords = true) {
    super({ alpha: 0 });
    // Most waiting is over before, and then there is nothing to draw.
    const cancel = Timers.after(DELAY, () => this.grow());
    this.once('destroyed', cancel);
  }

  private grow() {
    const white = { color: '#ffffff', width: 4 };
    const flower = this.addChild(new Container());
    for (let petal = 0; petal < 5; petal++) {
      const pen = new Graphics().ellipse(0, -27, 16, 22).fill('#ff9fbd').stroke(white);
      pen.angle = petal * 72;
      flower.addChild(pen);
    }
    flower.addChild(new Graphics().circle(0, 0, 13).fill('#ffd45e').stroke(white));
    Scripts.add(flower, new Spin(4));
    if (this.hasWords) {
      const words = this.addChild(Object.assign(new Label(), { style: 'halo', size: 24 }));
      Scripts.add(this, new UpdateCom()).update = () => explain(words);
    }
    void Tween.to(this, { alpha: 1 });
  }
}

function explain(words: Label) {
  // The loading screen has these letters already: when the line is down no others can come.
  words.text = GameFiles.isLineDown ? '网络睡着了，再叫它一次' : '';
  words.centerAt(0, 90);
}
