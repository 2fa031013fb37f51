import { CVConst } from './CVConst.ts';
import type { Payload } from './CVEvent.ts';
import type { CVModuleCvsdkDemo } from './CVModuleCvsdkDemo.ts';
import { CVSDK } from './CVSDK.ts';
import { CVSdkManager } from './CVSdkManager.ts';

/**
 * Where each channel lays its own buttons over the game: parts of the screen's width from the left
 * and of its height from the bottom, then width and height in stage pixels.
 */
const MASKS: Record<string, [x: number, y: number, width: number, height: number][]> = {
  headline: [[0.97, 0.97, 140, 70]],
  weixin: [[0.97, 0.97, 140, 70]],
  kuaishou: [
    [0.97, 0.97, 140, 70],
    [0.05, 0.97, 70, 70],
  ],
  oppo: [
    [0.8, 0.98, 60, 60],
    [0.97, 0.98, 60, 60],
  ],
  vivo: [
    [0.97, 0.97, 140, 70],
    [0, 0.5, 60, 60],
    [1, 0.5, 60, 60],
  ],
};

/** Marks on the screen what real channels would put there: their buttons, and one that recommends games. */
export class DemoMarks {
  private readonly openedRecommandReferenceRectKeys = new Set<string>();

  constructor(private readonly channel: CVModuleCvsdkDemo) {}

  init() {
    const { channel } = this;
    channel.listen(CVConst.CMD_OPEN_RECOMMENDATION, 2, (data) => this.openRecommendation(data));
    channel.listen(CVConst.CMD_CLOSE_RECOMMENDATION, 2, () => this.closeRecommendation());
    channel.listen(CVConst.CMD_SHOW_CHANNEL_MASK, 1, (data) => this.showMasks(data));
    channel.listen(CVConst.CMD_CLOSE_CHANNEL_MASK, 1, (data) => this.hideMasks(data));
  }

  private openRecommendation({ typeId, style }: Payload) {
    const { channelInfo, moduleCheckerManager } = CVSdkManager.getInstance();
    const reply = (code: number, msg: string) =>
      CVSdkManager.getInstance().response(CVConst.CMD_OPEN_RECOMMENDATION_RESULT, { code, msg });

    if (!channelInfo.isSupportRecommendationBtn) return reply(0, '交叉推荐不支持');
    if (!this.channel._confirm('模拟开启交叉推荐 确定（成功） 取消（失败）'))
      return reply(0, '模拟失败');
    reply(1, '模拟成功');

    if (!style) return;
    const { left = 0, top = 0 } = style as { left?: number; top?: number };
    const name = `R${typeId || 0}`;
    moduleCheckerManager.showReferenceRectFromViewPoint(name, left + 28, top + 28, 80, 80);
    this.openedRecommandReferenceRectKeys.add(name);
  }

  private closeRecommendation() {
    const isFine = this.channel._confirm('模拟关闭交叉推荐 确定（成功） 取消（失败）');
    CVSdkManager.getInstance().response(
      CVConst.CMD_CLOSE_RECOMMENDATION_RESULT,
      isFine ? { code: 1, msg: '模拟成功' } : { code: 0, msg: '模拟失败' },
    );
    if (isFine) this.openedRecommandReferenceRectKeys.forEach(hideMark);
  }

  private showMasks({ channel }: Payload) {
    for (const { name, mask } of masksOf(channel)) {
      const [x, y, width, height] = mask;
      hideMark(name);
      // The same point of the mask as of the screen, so that it always stays within.
      CVSdkManager.getInstance().moduleCheckerManager.showReferenceRect(
        name,
        x,
        y,
        width,
        height,
        x,
        y,
      );
    }
  }

  private hideMasks({ channel }: Payload) {
    for (const { name } of masksOf(channel)) hideMark(name);
  }
}

function masksOf(channel: unknown) {
  const wanted = String(channel || 'all');
  const channels = Object.entries(MASKS).filter(([name]) => wanted === 'all' || wanted === name);
  if (channels.length === 0) CVSDK.console.log('cvsdkDemo channelMask channel 错误:', wanted);
  return channels.flatMap(([name, masks]) =>
    masks.map((mask, index) => ({ name: name + index, mask })),
  );
}

/** Shows where a real channel would lay something over the game. Its upper left corner is where `style` says. */
export function showMark(name: string, style: unknown, width: number, height: number) {
  const { x, y } = { x: 0, y: 0, ...(style as object | undefined) };
  CVSdkManager.getInstance().moduleCheckerManager.showReferenceRect(
    name,
    x,
    y,
    width,
    height,
    0,
    1,
  );
}

export function hideMark(name: string) {
  CVSdkManager.getInstance().moduleCheckerManager.hideReferenceRect(name);
}
