import { allThere } from '../uikit/allThere.ts';
import { UiPackage } from '../uikit/layout/UiPackage.ts';
import type { UiNode } from '../uikit/UiNode.ts';
import { Sound } from '../engine/Sound.ts';
import { Stage } from '../engine/Stage.ts';
import { PlaceView } from '../render/PlaceView.ts';
import { Bloom } from './Bloom.ts';
import type { PanelBase3D } from './PanelBase3D.ts';
import { Patience } from './Patience.ts';
import { TouchFeel } from './TouchFeel.ts';

interface PanelClass {
  new (): PanelBase3D;
  readonly sourceName: string;
  readonly map: string;
}

/** Shows one screen at a time, and never an empty one: the last stays until the next is there. */
export class Director {
  static panel?: PanelBase3D;
  /** From the wish for another screen until that is there. */
  static isBusy = false;

  static async open(Panel: PanelClass) {
    if (this.isBusy) return;
    this.isBusy = true;
    // Nobody taps on what is about to go.
    Stage.root.interactiveChildren = false;
    const patience = Stage.root.addChild(new Patience());
    await Promise.all([this.prepare(Panel), this.panel?.leave()]);
    const place = await PlaceView.create(Panel.map);
    patience.destroy({ children: true });
    const ui = UiPackage.create(Panel.sourceName);
    if (ui) await allThere(ui);
    if (place && ui) await this.change(new Panel(), place, ui);
    // The line may be down: then one goes on where one was.
    else await this.panel?.enter();
    Stage.root.interactiveChildren = true;
    this.isBusy = false;
  }

  /** Loads what a screen needs. Call it ahead, while the line is idle, for the one that comes next. */
  static async prepare({ map, sourceName }: PanelClass) {
    await Promise.all([PlaceView.prepare(map), UiPackage.prepare(sourceName)]);
  }

  private static async change(next: PanelBase3D, place: PlaceView, ui: UiNode) {
    const last = this.panel;
    const { sparks } = TouchFeel;
    // They go on flying over the picture of the last screen, so they must not be in it.
    sparks.visible = false;
    const bloom = last && new Bloom(Stage.photo());
    sparks.visible = true;
    next.build(place, ui);
    Stage.root.addChild(next);
    if (bloom) Stage.root.addChild(bloom);
    Stage.root.addChild(sparks);
    // Only now, for some of those who were there have moved on.
    last?.destroy({ children: true });
    this.panel = next;
    if (bloom) void Sound.play('whoosh');
    void next.enter(bloom && 0.3);
    await bloom?.open();
  }
}
