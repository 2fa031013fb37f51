import { Scripts } from '../../engine/Scripts.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { modelPath } from '../../render/models.ts';
import { touchedPart } from '../../render/touchedPart.ts';
import { Dusk } from '../../ui/Dusk.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { UiHelper, type TouchState } from '../../ui/UiHelper.ts';
import type { Resource } from '../../ui/ViewBase.ts';
import { Master } from '../../people/Master.ts';
import { mgrPart } from '../../people/mgrPart.ts';
import { piecesOf } from '../../people/pieces.ts';
import { Turntable } from '../../people/Turntable.ts';
import { WardrobeCamera } from './WardrobeCamera.ts';

const ROOM = 'map04';
/** Seconds after which she turns back to the player. */
const PATIENCE = 3;
const REACTIONS = { head: 'clickHead', body: 'clickBody', foot: 'clickFoot' } as const;

/** The player's girl before her mirror. A finger turns her around, and she answers a tap. */
export class DressingRoom extends PanelBase3D {
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare heroine: Master;
  declare camera3D: WardrobeCamera;
  declare private place: PlaceView;

  /** In which she comes in. */
  protected get clothes() {
    return mgrPart.getLastClothes();
  }

  override getPreLoadResoure(): Resource[] {
    return [{ url: modelPath(ROOM), kind: 'model' }];
  }

  override getPreLoadModels() {
    return this.clothes.flatMap((partId) => piecesOf(partId).modelIds);
  }

  override buildUi() {
    const place = PlaceView.create(ROOM);
    if (!place) throw new Error(`there is no place ${ROOM}`);
    this.place = this.back = this.createScene3D(0, place);
    Scripts.add(this.resNode, new Dusk());
    this.camera3D = Scripts.add(place.camera, new WardrobeCamera());

    this.heroine = new Master(undefined, undefined, this.clothes);
    this.heroine.setShowAfterLoadedMain();
    this.heroine.commanding();
    place.welcome(this.heroine);
    Scripts.add(place, new Turntable(this.heroine, PATIENCE));
    UiHelper.registerTouchEvent(place, (touch) => this.answer(touch));
  }

  override dispose() {
    // The place lets its people go, and she has borrowed all that she wears.
    this.heroine?.destroy();
    super.dispose();
  }

  act(animId = '', bRestart = true) {
    this.heroine.playAnimation(animId, 0.1, undefined, undefined, bRestart);
  }

  /** A tap beside her shows all of her again. */
  private answer({ bClick, stageX, stageY }: TouchState) {
    if (!bClick) return;
    const part = touchedPart(this.heroine, this.place.aim({ x: stageX, y: stageY }));
    if (part) this.heroine[REACTIONS[part]](false);
    else this.camera3D.look();
  }
}
