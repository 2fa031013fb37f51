import { CustomButton } from '../../ui/CustomButton.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import type { WindLetter } from './letters.ts';

/** A letter in the list: its number, its flower, and the dress that it brings. */
export class CustomWindLetter extends withNodes(CustomButton, {
  CC_spriteBg: Picture,
  CC_imageIcon: Loader,
  CC_labelTitle: Label,
  CC_labelText: Label,
}) {
  static readonly sourceName = 'ui://tryout/CustomWindLetter';

  fillData({ number, flower, color, news }: WindLetter, icon: string, isOpen: boolean) {
    this.spriteBg.src = isOpen ? 'row-me' : 'row';
    this.imageIcon.src = icon;
    this.labelTitle.text = `第 ${number} 封 · [color=${color}]${flower}[/color]`;
    this.labelText.text = news;
  }
}
