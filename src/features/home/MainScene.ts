import { cop_db } from '../../core/cop_db.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { Script } from '../../engine/Script.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { Tween } from '../../engine/Tween.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import { Breeze } from '../../render/Breeze.ts';
import type { HomeCamera } from '../../people/place/HomeCamera.ts';
import type { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { Fireflies } from './Fireflies.ts';
import { mgrMainDec } from '../../people/place/mgrMainDec.ts';
import { effects } from '../../ui/scene/effects.ts';

const LANTERNS = 'map01_cjdj';
/** Seconds from day to night. */
const SUNSET = 1.6;
/** How slowly the camera goes to where one sees another decoration best. */
const STROLL = 0.01;

/** The terrace of home: plants in the breeze, what the player has put there, and the light of the hour. */
export class MainScene extends Script<PlaceView> {
  private decorations: Object3D[] = [];

  constructor(
    private readonly panel: PanelBase3D,
    private readonly camera: HomeCamera,
  ) {
    super();
  }

  override awake() {
    const { node, panel } = this;
    Scripts.add(node.model, new Breeze());
    Scripts.add(node, new Fireflies());
    effects.play('e_map01', node.model);
    if (cop_db.new_year === 1) panel.linkModelAtBack(LANTERNS, node.model);
    this.updateDec();
    this.camera.setToEnd();
  }

  /** To the next decoration. After the last one the night falls, or another day begins. */
  goOn() {
    mgrMainDec.goNextDec();
    this.updateDec();
    this.camera.lerpValue = STROLL;
    if (mgrMainDec.isPlain) {
      void Tween.to(Daylight, { night: 1 - Math.round(Daylight.night) }, { seconds: SUNSET });
    }
  }

  /** Shows what the player has chosen, from where one sees it best. */
  updateDec() {
    const { panel, camera, node } = this;
    const { modelIds, willHideNames, cameraParam } = mgrMainDec.getCurDec();
    for (const model of this.decorations) panel.unLinkModelAtBack(model);
    node.hideParts(willHideNames);
    this.decorations = modelIds.flatMap(({ modelId, point }) => {
      const model = panel.linkModelAtBack(modelId, node.model, point);
      if (model && !Scripts.find(model, Breeze)) Scripts.add(model, new Breeze());
      return model ?? [];
    });

    const { fov, distance, rotation, offset } = cameraParam;
    Object.assign(camera, { fov, distance });
    camera.endRotation.copy(rotation);
    camera.offset.set(camera.aside, offset.y, offset.z);
  }
}
