import { Tools } from '../../core/Tools.ts';
import { offerRecording } from '../../offers/offerRecording.ts';
import { enterPlace } from '../../people/place/enterPlace.ts';
import { mgrPart } from '../../people/heroine/mgrPart.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { mgrDIY } from '../../render/paint/mgrDIY.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Panels } from '../../ui/Panels.ts';
import { Story } from '../../ui/Story.ts';

declare module '../../ui/Panels.ts' {
  interface Panels {
    PanelDIYResultShow: {
      /** The girl who shows what was just made. */
      roleId: number;
      partId: number;
      /** It is not at all what the customer had asked for. */
      isOther?: boolean;
      /** Takes the player to the next screen. */
      goOn(): void;
    };
  }
}

const STAGE = 'map04';
const SHOW = 'zzyf_show_zzyg_show';
/** Seconds after which it goes on, even if the girl is not dressed, or not at the end of her show. */
const [DRESSING, SHOWING] = [10, 12];

/** A girl shows on a small stage what was made for her. */
export class PanelDIYResultShow extends PanelBase3D {
  static override readonly sourceName = 'ui://makeCloth/PanelDIYResultShow';
  override readonly PANEL_NAME = 'diy-展示界面';
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  declare context: Panels['PanelDIYResultShow'];
  private girl!: RoleAvatar;

  override getPreLoadModels() {
    return [STAGE];
  }
  override getPreloadAnimations() {
    return [SHOW];
  }

  override buildUi() {
    const { roleId, partId } = this.context;
    const place = enterPlace(this, STAGE);
    this.cameraFollow.jumpTo({ fov: 45, distance: 3, rotation: [-3, 0, 0], offset: [0, 0.72, 0] });
    this.girl = new RoleAvatar(roleId, undefined, this.isPlayer ? mgrPart.getLastClothes() : []);
    this.girl.bUseTempDiy = true;
    this.girl.fillByPartIds([partId]);
    this.girl.setShowAfterLoadedMain();
    place.welcome(this.girl);
  }

  override onUncover() {
    super.onUncover();
    void this.perform();
  }

  override dispose() {
    this.girl?.destroy();
    super.dispose();
  }

  private get isPlayer() {
    return this.context.roleId === mgrRole.getNatalRoleId();
  }

  private async perform() {
    const { girl, context } = this;
    const story = new Story(this);
    story.letSkip('PanelDIYResultShow', this.scene3DBack);
    await story.tell(async () => {
      await story.until(DRESSING, (done) => girl.registerAllLoadEndCallback(done));
      const voices = context.isOther ? (['girlSad', 'wonder'] as const) : (['girlHappy'] as const);
      mgrSound.play(Tools.randomOne<(typeof voices)[number]>(voices) ?? 'girlHappy');
      await story.until(SHOWING, (done) => girl.playAnimation(SHOW, { fade: 0.05, onEnd: done }));
    });
    // Clothes that were not saved would be gone with the next start.
    if (this.isPlayer && mgrDIY.isDiy(context.partId)) mgrPart.setLastClothes(girl.getPartIds());
    const goOn = () => leaveFor(this, context.goOn);
    offerRecording(this, () => mgrTip.waitGotItemClear(this, goOn));
  }
}
