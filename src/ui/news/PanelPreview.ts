/*
 * Gives every entry of `previews` a panel class of its own, all sharing the code of PanelPreview
 * and differing by `key`. Opening one looks for news first: without any, the panel gives a tip and
 * destroys itself. Otherwise button and picture both go through `start`, which reports the visit
 * and leads on.
 */
import { Global } from '../../core/Global.ts';
import { registerClass } from '../../core/requireModule.ts';
import { GameStatistics } from '../../economy/GameStatistics.ts';
import { Button } from '../../uikit/Button.ts';
import { Loader } from '../../uikit/Loader.ts';
import { ScaleButton } from '../../uikit/ScaleButton.ts';
import { type Preview, type PreviewContext, previews } from '../feature.ts';
import { mgrGuide } from '../lessons/mgrGuide.ts';
import { mgrSound } from '../sound/mgrSound.ts';
import { newsOf } from './newsOf.ts';
import { PanelBase3D } from '../PanelBase3D.ts';
import { PanelWarpWithAnim } from '../curtain/PanelWarpWithAnim.ts';
import { UiHelper } from '../UiHelper.ts';
import { withNodes } from '../withNodes.ts';

/** Announces what is new in a feature, with a picture, and leads there. Each feature describes its own. */
export class PanelPreview extends withNodes(PanelBase3D, {
  CC_loaderImage: Loader,
  CC_buttonClose: ScaleButton,
  CC_buttonStart: Button,
}) {
  /**
   * Only declared, so that no field is created here that could overwrite what the base class has
   * set.
   */
  declare context: PreviewContext;
  /**
   * Subclasses set it after the base constructor has run, so it must not be read in a constructor.
   */
  readonly key: string = '';
  override bOpenAndCloseAnim = true;
  private news?: ReturnType<Preview['find']>;

  private get preview(): Preview {
    return previews[this.key];
  }

  override create(callback: (isBuilt: boolean) => void = Global.EMPTY_FUN) {
    // Has to be found before super.create, because buildUi shows it.
    this.news = newsOf(this.key);
    if (this.news) return super.create(callback);
    Global.sendMsg('UI_SHOW_TIP', '新东西还在路上，过几天再来看看吧');
    this.destroy();
    callback(false);
  }

  override buildUi() {
    const { news, preview, key } = this;
    if (news) this.loaderImage.src = news.picture;
    if (news?.soundId) mgrSound.play(news.soundId);
    mgrGuide.registerGuideNode(`${key}.buttonSure`, this.buttonStart);
    const { picturePoint } = preview;
    const picture = this.resNode.getChildByLabel('CC_comStage', true);
    if (!picture || !picturePoint) return;
    // Acts on the beginning of a touch only, or one tap would start it more than once.
    UiHelper.registerTouchEvent(picture, ({ bBeigin }) => bBeigin && this.start(picturePoint));
  }

  on_click_buttonClose() {
    this.close();
  }

  on_click_buttonStart() {
    this.start(this.preview.statisPoint);
    mgrGuide.sendGuideMsg(`${this.key}.clickButtonSure`);
  }

  private start(point?: number) {
    const { preview, context } = this;
    if (preview.closesFirst) this.close();
    // A pop-up's point goes before the preview's own: 7 is sent instead of 62007. Without an own
    // point nothing is sent, even if the context has one.
    if (context.statisPoint && point) GameStatistics.statisCommonEvent(context.statisPoint);
    else if (point) GameStatistics.statisCommonEvent(point, 1);
    if (preview.go) preview.go(context);
    else PanelWarpWithAnim.warp(preview.opens);
  }
}

// Runs once, when the module loads: an entry added to `previews` later gets no class.
for (const [name, { PANEL_NAME }] of Object.entries(previews)) {
  class PanelPreviewOfOne extends PanelPreview {
    static override readonly sourceName = `ui://preview/${name}`;
    override readonly PANEL_NAME = PANEL_NAME;
    override readonly key = name;
    override bOpenAndCloseAnim = name !== 'PanelPreviewWonderland';
  }
  registerClass(name, PanelPreviewOfOne);
}
