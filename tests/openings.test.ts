import { expect, test, vi } from 'vitest';
import { db } from '../src/core/db.ts';
import { Global } from '../src/core/Global.ts';
import { Logger } from '../src/core/Logger.ts';
import { Timer } from '../src/core/Timer.ts';
import '../src/engine/bringThreeTools.ts';
import { GameFiles } from '../src/engine/GameFiles.ts';
import { Loop } from '../src/engine/Loop.ts';
import { Stage } from '../src/engine/Stage.ts';
import { Director } from '../src/ui/Director.ts';
import { PanelBase3D } from '../src/ui/PanelBase3D.ts';
import { UiPackage } from '../src/uikit/layout/UiPackage.ts';
import { countAll } from '../tools/bench/remains.ts';

const TIMES = 200;

/** Does all that a screen may do, and tidies up nothing itself. */
class PanelGarden extends PanelBase3D {
  static override readonly sourceName = 'ui://base/PanelDialog';
  override bOpenAndCloseAnim = true;

  override getPreLoadModels() {
    return ['map02'];
  }

  override buildUi() {
    const place = this.linkModelAtBack('map02');
    this.linkModelAtBack('map02', place, undefined, 60);
    this.addEffect('eff_ui_card_star', this.resNode.children[0]);
    this.addEffect('eff_ui_card_star', { x: 100, y: 100 }, 60);
    Global.registerListeners(this, { ITEM_CHANGE: () => this.show() });
    Timer.callLoop(0.1, () => this.show(), this);
    this.schedule(0.2, () => this.show());
  }
}

const panels: WeakRef<PanelGarden>[] = [];

function visit(times: number) {
  for (let i = 0; i < times; i++) {
    const panel = Director.openPanel(PanelGarden);
    if (!panel) throw new Error('nothing opens');
    panels.push(new WeakRef(panel));
    Loop.step();
    panel.close(i % 2 === 0);
    Loop.skip(0.3);
  }
  // Short timers ring once more before they see that their panel has gone.
  Loop.skip(1);
}

/** Everything that could pile up, and the panels themselves. */
async function countRemains() {
  // Until then the browser holds all that it has just shown.
  await new Promise((done) => setTimeout(done));
  // By now each sound knows whether it can be heard, and says so in the next frame.
  Loop.skip(0.1);
  (globalThis as unknown as { gc(): void }).gc();
  return { ...countAll(), panels: panels.filter((panel) => panel.deref()).length };
}

test(`a 3D screen that opens and closes ${TIMES} times leaves nothing behind`, async () => {
  vi.spyOn(Logger, 'log').mockReturnValue();
  await Stage.start(0.1);
  await UiPackage.load('base');
  Director.init();
  const files = {
    map02: 'res/models/map02.glb',
    eff_ui_card_star: 'res/effects/eff_ui_card_star.json',
  };
  const rows = Object.entries(files).map(([id, resPath]) => [id, { id, resPath }]);
  db.setAllDbs({ model_db: Object.fromEntries(rows) });
  await Promise.all(Object.values(files).map((file) => GameFiles.model(file)));
  // Whatever is kept on purpose is there by then.
  visit(5);
  const before = await countRemains();
  visit(TIMES);
  expect(await countRemains()).toEqual(before);
});
