import { Loop } from '../../engine/Loop.ts';
import { Stage } from '../../engine/Stage.ts';
import { Label } from '../../uikit/Label.ts';
import { UiPackage } from '../../uikit/layout/UiPackage.ts';
import { List } from '../../uikit/List.ts';
import { UiNode } from '../../uikit/UiNode.ts';
import { fillSample } from './sample.ts';

// No other frame gets in between.
Loop.stop();

export const measureAll = async () => ({
  ...(await measureOpening('garden/PanelSeedDialog')),
  ...(await measureOpening('base/PanelPartGotDialog')),
  ...(await measureOpening('main/PanelMain')),
  ...(await measureScrolling()),
  ...measureWords(),
});

async function measureOpening(address: string) {
  await UiPackage.load(address.split('/')[0]);
  const count = (node: UiNode['children'][number]): number =>
    node.children.reduce((sum, child) => sum + count(child), Number(node instanceof UiNode));
  const nodes = count(UiPackage.create(address) ?? new UiNode());
  const time = measure(() => UiPackage.create(address)?.destroy());
  return { [`open ${address}, ${nodes} nodes`]: time };
}

async function measureScrolling() {
  await UiPackage.load('mall');
  const shop = UiPackage.create('mall/PanelMallDialog') ?? new UiNode();
  const cells = {
    labelPrice: '6元购买 30元购买 68元购买 98元购买',
    labelAmount: '60 300 680 980 1280',
  };
  fillSample(shop, { listItems: { count: 1000, ...cells } });
  const list = shop.getChildByLabel('CC_listItems', true);
  const time = measure(() => {
    for (let step = 0; step < 100; step++) if (list instanceof List) list.offset = step * 40;
  });
  const draws = countDraws(() => Stage.pixi.render(shop));
  return { 'scroll 1,000 cells, 100 steps': time, 'draw calls in each frame': String(draws) };
}

const WORDS = ['浇水的玫瑰', '星梦纱裙', '晨露之翼', '田园草帽', '蔷薇舞鞋', '樱花种子'];

function measureWords() {
  const time = measure(() => {
    const page = new UiNode();
    for (let i = 0; i < 30; i++) {
      const label = Object.assign(new Label(), { style: 'rose', text: WORDS[i % 6] + i });
      page.addChild(label).setXY((i % 5) * 110, i * 20);
    }
    Stage.pixi.render(page);
    page.destroy();
  });
  return { '30 outlined words, made and drawn': time };
}

/** The middle of many measurements. */
function measure(run: () => void) {
  const times = Array.from({ length: 60 }, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  return `${times.sort((a, b) => a - b)[30].toFixed(1)} ms`;
}

function countDraws(run: () => void) {
  const { gl } = Stage.pixi;
  const { drawElements } = gl;
  let draws = 0;
  gl.drawElements = (...all) => {
    draws++;
    drawElements.apply(gl, all);
  };
  run();
  gl.drawElements = drawElements;
  return draws;
}
