import { db } from '../../core/db.ts';
import { Mathf } from '../../core/Mathf.ts';
import { Tweens } from '../../core/Tweens.ts';
import { Stage } from '../../engine/Stage.ts';
import { Label } from '../../uikit/Label.ts';
import { Loader } from '../../uikit/Loader.ts';
import { Picture } from '../../uikit/Picture.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrSound } from '../../ui/sound/mgrSound.ts';
import { ViewBase } from '../../ui/ViewBase.ts';
import { withNodes } from '../../ui/withNodes.ts';
import { LivingPortrait } from './LivingPortrait.ts';
import { mgrRole } from '../../people/heroine/mgrRole.ts';

/** The card of a heroine whom the player may choose. */
export class ViewRoleSelectCard extends withNodes(ViewBase, {
  CC_imageSky: Loader,
  CC_imageIcon: Loader,
  CC_labelName: Label,
  CC_spriteNatalGetText: Label,
  CC_spriteNatalGetBg: Picture,
}) {
  static override readonly sourceName = 'ui://main/ViewRoleSelectCard';
  /** The heroine whom the lesson may point at. */
  private static guideRoleId = 0;
  declare context: { roleId: number };
  private portrait?: LivingPortrait;

  get roleId() {
    return this.context.roleId;
  }

  override onCreate() {
    const { roleId } = this;
    const { roleSelectIcon = '', name = '', routeTip = '' } = db.get_role_db(roleId) ?? {};
    this.imageIcon.src = roleSelectIcon;
    this.labelName.text = name;
    const isLocked = !mgrRole.isRoleUnlocked(roleId);
    // Hidden words would still fetch the shapes of their letters.
    this.spriteNatalGetText.text = isLocked ? routeTip : '';
    this.spriteNatalGetBg.visible = this.spriteNatalGetText.visible = isLocked;

    ViewRoleSelectCard.guideRoleId ||= Mathf.random(1, 5);
    if (roleId === ViewRoleSelectCard.guideRoleId) {
      mgrGuide.registerGuideNode('PanelRoleSelect.card1', this);
    }
  }

  /** Fetches the living girl. That takes a while, and one sees her later. */
  invite() {
    return (this.portrait ??= new LivingPortrait(this.roleId));
  }

  /** The portrait comes alive as soon as the girl is there. */
  enliven(done = () => {}) {
    // A heroine who is still locked has a band across her picture, and would look pale behind it.
    if (!mgrRole.isRoleUnlocked(this.roleId)) return done();
    const portrait = this.invite();
    portrait.girl.registerLoadEndCallback(async () => {
      await Stage.shadersAreBuilt();
      done();
      const { imageIcon, imageSky } = this;
      if (portrait !== this.portrait || portrait.parent || !imageIcon.parent) return;
      imageSky.src = db.get_role_db(this.roleId)?.roleSelectSky ?? '';
      const { x, y, width, height } = imageIcon;
      portrait.position.set(x - width / 2, y - height / 2);
      // Below the painted portrait, which fades.
      imageIcon.parent.addChildAt(portrait, imageIcon.parent.getChildIndex(imageIcon));
      Tweens.tween(imageIcon).to(0.3, Tweens.PROP.ALPHA0).start();
    });
  }

  /** The card shows its painted portrait again. */
  rest() {
    this.portrait?.destroy();
    this.portrait = undefined;
    Tweens.clearTween(this.imageIcon);
    this.imageIcon.alpha = 1;
  }

  /** Out of the suit into her own clothes, so that the player knows her when she comes home. */
  dressForHome() {
    if (mgrRole.isRoleUnlocked(this.roleId)) this.portrait?.dressForHome();
  }

  /** A heroine who is greeting already goes on with it. */
  greet() {
    const { helloAnim = '', inSoundId = 0 } = db.get_role_db(this.roleId) ?? {};
    const speak = () => void mgrSound.playTalk(inSoundId);
    this.invite().girl.playAnimation(helloAnim, { fade: 0.2, onStart: speak, restart: false });
  }

  override dispose() {
    // It may not be on the card yet, and would not go with that.
    this.portrait?.destroy();
    super.dispose();
  }
}
