import { cop_db } from '../../core/cop_db.ts';
import { Tween } from '../../engine/Tween.ts';
import { Daylight } from '../../render/light/Daylight.ts';
import type { PlaceView } from '../../render/PlaceView.ts';
import type { View } from '../../ui/scene/CameraFollow.ts';
import { Director } from '../../ui/Director.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import { PanelWarpWithoutAnim } from '../../ui/curtain/PanelWarpWithoutAnim.ts';
import { enterPlace } from './enterPlace.ts';

const MAP = 'map01';
/** Seconds in which day and night change. */
const NIGHTFALL = 2;
const HOME: View = {
  distance: 3.55,
  fov: 45,
  rotation: [-5, 0, 0],
  offset: [0, 0.7, 0],
  speed: 0.07,
};
/** Seconds for which the camera comes down before home takes over. */
const DESCENT = 0.5;

/** The night sky above home, as the place of a game: the camera goes on from home, and back there. */
export class Sky {
  /** The screen wants them ready. */
  static readonly models = [MAP];
  readonly place: PlaceView;

  constructor(
    private readonly screen: PanelBase3D,
    view: View,
  ) {
    this.place = enterPlace(screen, MAP);
    if (cop_db.new_year) screen.linkModelAtBack('map01_cjdj');
    this.makeNight();
    this.takeCamera(view);
  }

  /** The context tells home where the player comes from. */
  goHome(context: object) {
    const { screen } = this;
    screen.cameraFollow.glideTo(HOME);
    const goDown = () => PanelWarpWithoutAnim.warp('PanelMain', context);
    screen.scheduleOnce(DESCENT, () => leaveFor(screen, goDown));
  }

  /** Night falls, until the place is gone. */
  private makeNight() {
    const daytime = Math.round(Daylight.night);
    const turn = (night: number) => void Tween.to(Daylight, { night }, { seconds: NIGHTFALL });
    turn(1);
    this.place.once('destroyed', () => turn(daytime));
  }

  private takeCamera(view: View) {
    const { camera, cameraFollow } = this.screen;
    cameraFollow.glideTo(view);
    const home = Director.findPanelByName('PanelMain');
    if (!(home instanceof PanelBase3D)) return cameraFollow.setToEnd();
    camera.fov = home.camera.fov;
    camera.position.copy(home.camera.position);
    camera.quaternion.copy(home.camera.quaternion);
  }
}
