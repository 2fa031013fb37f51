/*
 * Fills the screen with a place and the heroine in it, and lets her react to taps. A subclass
 * names the model in its static map, which serves both the preload and the build. The place is
 * created first, since she is welcomed into it, and she is destroyed before the base class
 * disposes of the rest.
 */
import { Scripts } from '../engine/Scripts.ts';
import { modelPath } from '../render/models.ts';
import { PlaceView } from '../render/PlaceView.ts';
import { touchedPart } from '../render/touchedPart.ts';
import { Dusk } from '../ui/Dusk.ts';
import { PANEL_STYLE } from '../ui/Layer.ts';
import { PanelBase3D } from '../ui/PanelBase3D.ts';
import { UiHelper, type TouchState } from '../ui/UiHelper.ts';
import type { Resource } from '../ui/ViewBase.ts';
import { Master } from './Master.ts';
import { mgrPart } from './mgrPart.ts';

/**
 * Turns the part that was touched into the name of the method to call on the heroine.
 */
const REACTIONS = { head: 'clickHead', body: 'clickBody', foot: 'clickFoot' } as const;

/** A screen before one of the places of the house, where the player's girl is. */
export class PlacePanel extends PanelBase3D {
  /** The model of the place. */
  static readonly map: string;
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare place: PlaceView;
  declare heroine: Master;

  override getPreLoadResoure(): Resource[] {
    return [{ url: modelPath(this.map), kind: 'model' }];
  }

  override buildUi() {
    const place = PlaceView.create(this.map);
    if (!place) throw new Error(`there is no place ${this.map}`);
    this.place = this.createScene3D(0, place);
    Scripts.add(this.resNode, new Dusk());
    this.heroine = new Master(undefined, undefined, mgrPart.getLastClothes());
    this.heroine.setShowAfterLoadedMain();
    place.welcome(this.heroine);
    UiHelper.registerTouchEvent(place, (touch) => this.answer(touch));
  }

  /**
   * She may be missing, because buildUi throws before creating her when there is no place.
   */
  override dispose() {
    // The place lets its people go, and she has borrowed all that she wears.
    this.heroine?.destroy();
    super.dispose();
  }

  private answer({ bClick, stageX, stageY }: TouchState) {
    // Anything but a click, or a click that misses her, ends without a reaction.
    const part = bClick && touchedPart(this.heroine, this.place.aim({ x: stageX, y: stageY }));
    if (part) this.heroine[REACTIONS[part]]();
  }

  private get map() {
    // Read through the constructor, so that the subclass's own value is found.
    return (this.constructor as typeof PlacePanel).map;
  }
}
