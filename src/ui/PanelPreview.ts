import { Global } from '../core/Global.ts';
import { registerClass } from '../core/requireModule.ts';
import { GameStatistics } from '../economy/GameStatistics.ts';
import { Button } from '../uikit/Button.ts';
import { Loader } from '../uikit/Loader.ts';
import { ScaleButton } from '../uikit/ScaleButton.ts';
import { mgrGuide } from './mgrGuide.ts';
import { mgrSound } from './mgrSound.ts';
import { PanelBase3D } from './PanelBase3D.ts';
import { PREVIEWS, type PreviewContext } from './previews.ts';
import { UiHelper } from './UiHelper.ts';
import { withNodes } from './withNodes.ts';

/** Announces what is new in a feature, with a picture, and leads there. Each row of `PREVIEWS` is one. */
export class PanelPreview extends withNodes(PanelBase3D, {
  CC_loaderImage: Loader,
  CC_buttonClose: ScaleButton,
  CC_buttonStart: Button,
}) {
  declare context: PreviewContext;
  readonly key: string = '';
  override bOpenAndCloseAnim = true;
  private news?: ReturnType<Preview['find']>;

  private get preview(): Preview {
    return PREVIEWS[this.key];
  }

  override create(callback: (isBuilt: boolean) => void = Global.EMPTY_FUN) {
    this.news = this.preview.find();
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
    if (context.statisPoint && point) GameStatistics.statisCommonEvent(context.statisPoint);
    else if (point) GameStatistics.statisCommonEvent(point, 1);
    preview.go(context);
  }
}

type Preview = (typeof PREVIEWS)[string];

for (const [name, { PANEL_NAME }] of Object.entries(PREVIEWS)) {
  class PanelPreviewOfOne extends PanelPreview {
    static override readonly sourceName = `ui://preview/${name}`;
    override readonly PANEL_NAME = PANEL_NAME;
    override readonly key = name;
    override bOpenAndCloseAnim = name !== 'PanelPreviewWonderland';
  }
  registerClass(name, PanelPreviewOfOne);
}
