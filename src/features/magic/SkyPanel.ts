import { cop_db } from '../../core/cop_db.ts';
import { Global } from '../../core/Global.ts';
import { RES_TYPE } from '../../core/RES_TYPE.ts';
import type { Vector3 } from '../../engine/nodes.ts';
import { Scripts } from '../../engine/Scripts.ts';
import { STAGE, Stage } from '../../engine/Stage.ts';
import { Tween } from '../../engine/Tween.ts';
import { Daylight } from '../../render/Daylight.ts';
import { Handheld } from '../../render/Handheld.ts';
import { modelPath } from '../../render/models.ts';
import { Particle } from '../../render/Particle.ts';
import { PlaceView } from '../../render/PlaceView.ts';
import { Director } from '../../ui/Director.ts';
import { leaveFor } from '../../ui/leaveFor.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithoutAnim } from '../../ui/PanelWarpWithoutAnim.ts';
import type { Resource } from '../../ui/ViewBase.ts';
import { GamePanel } from './GamePanel.ts';

const MAP = 'map01';
/** Seconds in which day and night change. */
const NIGHTFALL = 2;

export interface View {
  distance: number;
  fov: number;
  /** In degrees; negative looks down. */
  pitch: number;
  height: number;
  /** The part of the way that the camera goes in each frame. */
  speed: number;
}
const HOME: View = { distance: 3.55, fov: 45, pitch: -5, height: 0.7, speed: 0.07 };

/** A game in the night sky above home: the camera goes on from there, and back. */
export class SkyPanel extends GamePanel {
  declare place: PlaceView;
  /** How home knows where she comes from. */
  protected readonly arrival: object = {};
  /** What it was at home: 0 for day, 1 for night. */
  private readonly daytime = Math.round(Daylight.night);

  override getPreLoadResoure(): Resource[] {
    return [{ url: modelPath(MAP), kind: RES_TYPE.PREFAB3D }];
  }

  override dispose() {
    void Tween.to(Daylight, { night: this.daytime }, { seconds: NIGHTFALL });
    super.dispose();
  }

  protected buildSky(view: View) {
    const place = PlaceView.create(MAP);
    if (!place) throw new Error(`there is no place ${MAP}`);
    this.place = this.back = this.createScene3D(0, place);
    const held = Scripts.find(place, Handheld);
    if (held) Scripts.remove(held);
    if (cop_db.new_year) this.linkModelAtBack('map01_cjdj');
    void Tween.to(Daylight, { night: 1 }, { seconds: NIGHTFALL });

    const { camera } = this;
    camera.zoom = STAGE.height / Stage.height;
    this.look(view);
    const home = Director.findPanelByName('PanelMain');
    if (!(home instanceof PanelBase3D)) return this.cameraFollow.setToEnd();
    camera.fov = home.camera.fov;
    camera.position.copy(home.camera.position);
    camera.quaternion.copy(home.camera.quaternion);
  }

  /** The camera glides there. */
  protected look({ distance, fov, pitch, height, speed }: View) {
    const { cameraFollow } = this;
    Object.assign(cameraFollow, { distance, fov, lerpValue: speed });
    cameraFollow.endRotation.set(pitch, 0, 0);
    cameraFollow.offset.set(0, height, 0);
  }

  /** Sparks at a point of the sky. */
  protected burst(effect: string, { x, y, z }: Vector3, size: number) {
    const sparks = this.linkModelAtBack(Global.poolManager.get(Particle, effect), undefined, '', 2);
    sparks?.position.set(x, y, z);
    sparks?.scale.setScalar(size);
  }

  protected override depart() {
    this.look(HOME);
    this.hideControls();
    const goDown = () => PanelWarpWithoutAnim.warp('PanelMain', this.arrival);
    this.scheduleOnce(0.5, () => leaveFor(this, goDown));
  }
}
