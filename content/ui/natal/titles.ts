/** What the screens of the tests are called. */
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { moved } from '../../art/kit/svg.ts';
import { titleArt } from '../base/titleArt.ts';
import { drawFairy } from './fairies.ts';

/** A fairy at each end. */
const fairies = (left: string, right: string) => (width: number, height: number) =>
  moved(30, height * 0.55, `<g transform="scale(.62)">${drawFairy(left)}</g>`) +
  moved(width - 30, height * 0.55, `<g transform="scale(-.62 .62)">${drawFairy(right)}</g>`);

const flowers = (width: number, height: number) =>
  leaf(40, height - 24, 34, 170) +
  leaf(width - 40, height - 24, 34, 10) +
  bloom('sakura', 34, height - 32, 17) +
  bloom('daisy', 58, height - 18, 11) +
  bloom('hydrangea', width - 34, height - 32, 17) +
  bloom('daisy', width - 58, height - 18, 11);

export const makeTitles = () => ({
  'title-wake': titleArt('叫醒花精灵', '#a06af0', { size: 56, ornament: fairies('pink', 'blue') }),
  'title-who': titleArt('会是谁呢', '#a06af0', { size: 60, ornament: fairies('yellow', 'green') }),
  'title-lake': titleArt('给湖水添颜色', '#3f9ae8', { size: 50, ornament: flowers }),
  'title-rising': titleArt('湖面亮起来啦', '#ff6f9f', { size: 50, ornament: flowers }),
  'title-fairy-pieces': titleArt('精灵碎片', '#a06af0', {
    size: 54,
    ornament: fairies('orange', 'green'),
  }),
  'title-role-pieces': titleArt('伙伴碎片', '#ff6f9f', { size: 54, ornament: flowers }),
});
