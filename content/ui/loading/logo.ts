/** The title: big cut-out letters on a bed of flowers. */
import { bow } from '../../art/kit/icons/clothes.ts';
import { bloom, leaf } from '../../art/kit/icons/flowers.ts';
import { fill, glint, linear, picture, shadow } from '../../art/kit/svg.ts';
import { SHADOW } from '../../art/kit/tokens.ts';

/**
 * The shadow is laid round the finished group, so letters, leaves and flowers cast a single one.
 */
export const logo = () =>
  picture(480, 240, () => shadow(0, 5, 5, SHADOW.color, 0.35, letters('花信谷')));

function letters(words: string): string {
  // Spreading splits by code point, so a rare character stored as two units still counts as one
  // letter.
  const chars = [...words],
    n = chars.length,
    step = 128;
  // Sets the whole word once per call. Calls go from the widest edge, 36, to the narrowest, 1.6,
  // or the wide ones would bury the rest.
  const row = (paint: string, w: number, dy = 0) =>
    chars
      .map((ch, i) => {
        // Letters are placed by their distance from the middle: three stand at x 112, 240 and 368,
        // with the outer two 7 lower and turned by 5 degrees.
        const x = 240 + (i - (n - 1) / 2) * step,
          y = 148 + Math.abs(i - (n - 1) / 2) ** 2 * 7 + dy;
        return `<text x="${x}" y="${y}" transform="rotate(${(i - (n - 1) / 2) * 5} ${x} ${y})" text-anchor="middle" font-family="ZCOOL KuaiLe" font-size="134" fill="${paint}"${w ? ` stroke="${paint}" stroke-width="${w}" stroke-linejoin="round"` : ''}>${ch}</text>`;
      })
      .join('');
  return (
    leaf(90, 176, 84, 168) +
    leaf(390, 176, 84, 12) +
    row('#b5316f', 36, 7) +
    row('#fff6ec', 29) +
    row('#d93a7a', 11, 1.5) +
    row(linear(['#ffffff', '#fff6dc', '#ffc4d9']), 1.6) +
    bloom('rose', 46, 158, 26) +
    bloom('daisy', 82, 182, 17) +
    bloom('sakura', 432, 160, 25) +
    bloom('hydrangea', 398, 184, 18) +
    bow(240, 196, 34, '#ffd054') +
    fill(glint(92, 52, 20), '#fff') +
    fill(glint(404, 44, 26), '#fff') +
    fill(glint(244, 18, 13), '#ffe9a8')
  );
}
