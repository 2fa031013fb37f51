import flower from '../../content/channel/flower.svg';
import star from '../../content/channel/star.svg';
import { Global } from '../core/Global.ts';
import { Tools } from '../core/Tools.ts';
import type { JumpGame } from './channelInfo.ts';
import { offerOf } from './olderSdk.ts';

type Data = Record<string, unknown>;

/** What a test build answers itself, and after how many seconds. */
interface StandIn {
  to: string;
  answer: string;
  seconds: number;
  tip?: string | ((data: Data) => string);
  reply(data: Data): object | undefined;
}

export const testChannel = {
  /** The game answers itself, as in test builds. */
  DEBUG_MODE: false,
  /** What the real channel has told of other games. */
  games: [] as JumpGame[],
};

export const isTestBuild = () => Global.H5_TEST || testChannel.DEBUG_MODE;

const fine = ({ userData }: Data) => ({ code: 1, msg: '', userData });

/** How a test build answers its own commands. */
export const standIns: StandIn[] = [
  { to: '/c/openPay', answer: '/c/payResult', seconds: 0, reply: fine },
  {
    to: '/c/useCdkey',
    answer: '/c/useCdkey',
    seconds: 1,
    reply: () => ({ code: '1', data: [1, 2].map((goodsid) => ({ goodsid, count: 1 })) }),
  },
  { to: '/c/openShare', answer: '/c/shareResult', seconds: 0.5, tip: '分享成功', reply: fine },
  {
    to: '/c/shareGameVideo',
    answer: '/c/shareGameVideoResult',
    seconds: 1,
    tip: '视频分享成功',
    reply: fine,
  },
  {
    to: '/c/installShortcut',
    answer: '/c/installShortcutResult',
    seconds: 0.5,
    tip: '添加到桌面成功',
    reply: fine,
  },
  {
    to: '/c/userIsLogin',
    answer: '/c/userIsLoginResult',
    seconds: 0.5,
    reply: () => ({ code: 0 }),
  },
  { to: '/c/userLogin', answer: '/c/userLoginResult', seconds: 0.5, reply: fine },
  {
    to: '/c/openJump',
    answer: '/c/openJumpResult',
    seconds: 1,
    reply({ type }) {
      const { games } = testChannel;
      return { code: 1, type, jumpInfo: type === 'single' ? [Tools.randomOne(games)] : games };
    },
  },
  { to: '/c/jumpOtherGame', answer: '/c/jumpOtherGameResult', seconds: 1, reply: fine },
  {
    to: '/c/jumpOtherGame',
    answer: '/c/jumpOtherGameRewardResult',
    seconds: 1,
    reply(data) {
      const game = testChannel.games.find(({ index }) => index === data.gameIndex);
      if (data.type !== 'reward' || !game) return undefined;
      game.bReceived = true;
      return { ...fine(data), rewards: game.rewards };
    },
  },
  {
    to: '/c/openAdv',
    answer: '/c/openAdvResult',
    seconds: 1,
    tip: ({ userData }) => `弹出[${offerOf(userData)?.desc ?? ''}]成功`,
    reply: fine,
  },
  {
    to: '/c/openAdv',
    answer: '/c/openNativeAdvResult',
    seconds: 1,
    reply: (data) => ({ ...fine(data), nativeData: sampleAd() }),
  },
  { to: '/c/clickNativeAdv', answer: '/c/clickAdvResult', seconds: 1, reply: fine },
];

/** Long and short texts, for panels must show them all. */
function sampleAd() {
  return {
    url: Tools.randomOne([flower, star]),
    title: Tools.randomOne(['广告标题', '这里是广告标题']),
    desc: '这里是广告描述'.repeat(Tools.randomOne([1, 4, 8]) ?? 1),
    targetTitle: '查看详情',
  };
}
