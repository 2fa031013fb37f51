/** Contact sheets: all effects at four moments, and some of them on the game's screens. */
import {
  OrthographicCamera,
  Scene,
  SRGBColorSpace,
  TextureLoader,
  type WebGLRenderer,
} from 'three';
import { EFFECTS } from '../../../content/effects/index.ts';
import { Effect } from '../../../src/engine/effects/Effect.ts';
import { Show } from './Show.ts';

/**
 * Draws still pictures of effects side by side on one canvas, each in its own viewport box.
 * Effects are run forward in fixed steps of a sixtieth of a second without waiting for real time,
 * and their chance is seeded anew for every sheet, so the same call gives the same picture. One
 * sheet uses Show and its stages, the other lays effects over screen pictures.
 */
const FRAME = 1 / 60;
const LABEL = 18;

/** Effects on the mock screens of the look kit: name, place from the top left, seconds it has played. */
const IN_USE: Record<string, [string, number, number, number][]> = {
  got: [
    ['eff_ui_gongxihuode_star', 288, 420, 0.3],
    ['eff_ui_baoxiang_glow', 288, 425, 2],
    ['eff_ui_yykt_flare', 288, 425, 1],
  ],
  'hub-night': [
    ['eff_ui_zhujiemian_night', 288, 512, 5],
    ['eff_ui_zjm_anniu', 160, 945, 2],
    ['eff_ui_zjm_tubiao', 288, 940, 2],
    ['eff_ui_qingdian_glow', 46, 370, 1.4],
  ],
  wardrobe: [
    ['e_lianxing_xiaobao', 288, 330, 0.18],
    ['eff_ui_tz_huaban', 288, 512, 6],
    ['eff_ui_jinghua_hit', 288, 360, 0.2],
    ['eff_ui_xsyd', 480, 720, 0.5],
  ],
  'sign-in': [
    ['eff_ui_qiandaokuang', 465, 467, 1.2],
    ['eff_ui_card_star', 437, 327, 1.6],
    ['eff_ui_qsh_boom_2', 222, 755, 0.22],
    ['eff_ui_shubiao_dianji', 428, 755, 0.16],
  ],
};
/**
 * Each entry is a function that loads the address of a picture when called. The keys are these
 * relative paths, so drawInUse has to build its key in the same form.
 */
const SCREENS = import.meta.glob<string>('../../look/pictures/*.png', {
  query: '?url',
  import: 'default',
});

/** Makes chance repeatable and clears the page. */
function prepare(renderer: WebGLRenderer) {
  let chance = 7;
  Effect.random = () => (chance = (chance * 16807) % 2147483647) / 2147483647;
  document.querySelector('nav')?.remove();
  renderer.setClearColor('#fdeef3');
  // Clears the whole canvas before the scissor test goes on. After that each render touches only
  // its own box.
  renderer.clear();
  renderer.setScissorTest(true);
}

function draw(
  renderer: WebGLRenderer,
  box: [number, number, number, number],
  of: Pick<Show, 'scene' | 'camera'>,
) {
  renderer.setViewport(...box);
  renderer.setScissor(...box);
  renderer.render(of.scene, of.camera);
}

/** When an effect is worth a picture, in seconds: a burst is quick, everything else takes its time. */
const momentsOf = (name: string) =>
  EFFECTS[name].emitters.some((emitter) => emitter.rate && (emitter.lasts ?? 9) > 1)
    ? [0.3, 0.9, 1.8, 3]
    : [0.07, 0.22, 0.45, 0.8];

export function drawSheet(
  renderer: WebGLRenderer,
  names: string[],
  columns: number,
  moments: number[][] = names.map(momentsOf),
) {
  prepare(renderer);
  // Rows are rounded up: 10 names in 4 columns make 3 rows.
  const [w, h] = [innerWidth / columns, innerHeight / Math.ceil(names.length / columns)];
  const height = h - LABEL;
  names.forEach((name, i) => {
    const [x, y] = [(i % columns) * w, Math.floor(i / columns) * h];
    const label = Object.assign(document.createElement('label'), { textContent: name });
    label.style.cssText = `left: ${x + w / 2}px; top: ${y + height + 1}px`;
    document.body.append(label);

    const step = w / moments[i].length;
    // Each moment gets an equal strip of the cell, one pixel narrower than its step so that the
    // background shows between them.
    const show = new Show(name, (step - 1) / height);
    let time = 0;
    moments[i].forEach((moment, k) => {
      // The clock runs on from one moment to the next, so moments must be in rising order. With
      // 0.07 and 0.22, the second picture only plays the part in between.
      for (; time < moment; time += FRAME) show.update(FRAME);
      // Page positions count from the top but viewports from the bottom, hence the flipped y.
      draw(renderer, [x + k * step, innerHeight - y - height, step - 1, height], show);
    });
    show.effect.dispose();
  });
}

export async function drawInUse(renderer: WebGLRenderer) {
  prepare(renderer);
  const scene = new Scene();
  // One unit is one pixel of a 576 by 1024 screen with the origin at the top left, so a place from
  // the list needs only its y negated.
  const camera = new OrthographicCamera(0, 576, 0, -1024, -1000, 1000);
  const width = innerWidth / Object.keys(IN_USE).length;
  for (const [i, [screen, effects]] of Object.entries(IN_USE).entries()) {
    const url = await SCREENS[`../../look/pictures/${screen}.png`]();
    scene.background = await new TextureLoader().loadAsync(url);
    scene.background.colorSpace = SRGBColorSpace;
    const shown = effects.map(([name, x, y, seconds]) => {
      const effect = new Effect(name, EFFECTS[name], 'screen');
      effect.position.set(x, -y, 0);
      scene.add(effect);
      for (let time = 0; time < seconds; time += FRAME) effect.update(FRAME);
      return effect;
    });
    draw(renderer, [i * width, 0, width, innerHeight], { scene, camera });
    // All screens share one scene, so these effects are disposed before the next set is added.
    for (const effect of shown) effect.dispose();
  }
}
