import { Global } from '../../core/Global.ts';
import type { Object3D } from '../../engine/nodes.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';
import { mgrMaterial } from '../../render/materials/mgrMaterial.ts';
import { Model } from '../../render/Model.ts';
import { PANEL_STYLE } from '../../ui/Layer.ts';
import { leaveFor } from '../../ui/curtain/leaveFor.ts';
import { PanelBase3D } from '../../ui/PanelBase3D.ts';
import type { Given, Panels } from '../../ui/Panels.ts';
import { PanelWarpWithAnim } from '../../ui/curtain/PanelWarpWithAnim.ts';
import { mgrStage } from '../../people/story/mgrStage.ts';
import { piecesOf } from '../../people/heroine/pieces.ts';
import { RoleAvatar } from '../../people/heroine/RoleAvatar.ts';
import { natalRoleId } from '../../people/natalPair.ts';

/** Seconds after which a curtain should have opened, if there was one. */
const CURTAIN = 6;

/** Metres around the heroine that lie in her shadow, which has two layers. */
const SHADOWS = [0.25, 0.25];

/** A screen on which the player only watches, until it goes on to the next one by itself. */
export class StagePanel extends PanelBase3D {
  override panelStyle = PANEL_STYLE.FULL_SCREEN;
  override bShowMask = false;
  private hasBegun = false;
  private isOver = false;

  /** All that the heroine wears before the change and after it. */
  override getPreLoadModels() {
    const partIds = [
      ...mgrRole.getRoleDefaultPartIds(natalRoleId()),
      ...mgrStage.getSummitCloths(),
    ];
    return [RoleAvatar.baseBodyModelId, ...partIds.flatMap((id) => piecesOf(id).modelIds)];
  }

  override buildUi() {
    this.scheduleOnce(CURTAIN, () => this.beginOnce());
  }

  override onUncover() {
    super.onUncover();
    this.beginOnce();
  }

  /** A place on whose ground the heroine throws her shadow. */
  protected linkPlace(modelId: string, heroine: Object3D) {
    const place = Global.poolManager.get(Model, modelId);
    this.linkModelAtBack(place);
    place.safeCall(() => {
      for (const material of mgrMaterial.setCartonShader(place.resNode, modelId)) {
        material.setFakeShadowPoints([heroine, heroine], this);
        material.fakeShadowRadius = SHADOWS;
        material.fakeShadowCount = SHADOWS.length;
      }
    });
  }

  /** The player sees the screen now. */
  protected begin() {}

  /** To the next screen, once. */
  protected goOn<Screen extends keyof Panels>(screen: Screen, ...given: Given<Screen, never>) {
    if (this.isOver) return;
    this.isOver = true;
    leaveFor(this, () => PanelWarpWithAnim.warp(screen, ...given));
  }

  protected beginOnce() {
    if (this.hasBegun) return;
    this.hasBegun = true;
    this.begin();
  }
}
