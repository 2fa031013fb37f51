import { cop_db } from '../../core/cop_db.ts';
import { mgrAdv } from '../../host/mgrAdv.ts';
import { SignState } from './SignState.ts';
import { Director } from '../../ui/Director.ts';
import { enter } from '../../ui/curtain/enter.ts';
import { feature } from '../../ui/feature.ts';
import { mgrGuide } from '../../ui/lessons/mgrGuide.ts';
import { mgrTip } from '../../ui/tips/mgrTip.ts';
import { mgrGoldRain } from './mgrGoldRain.ts';
import { mgrOfflineReward } from './mgrOfflineReward.ts';
import { mgrOnlineReward } from './mgrOnlineReward.ts';
import { mgrSign } from './mgrSign.ts';

const GIFT_WORDS: Partial<Record<SignState, string>> = {
  [SignState.waitGap]: '精灵王正在准备礼物喔!',
  [SignState.canSign]: '点击精灵王的礼物领取吧!',
  [SignState.signed]: '今天精灵王准备的礼物已经领完了哟!',
};

/** What the player is given: for coming back, for staying, and in the shop. */
export default feature({
  managers: [mgrSign, mgrOfflineReward, mgrGoldRain, mgrOnlineReward],
  doors: {
    buttonSign: {
      opens: 'PanelSignEx',
      go: () => enter.open('PanelSignEx'),
      isWaiting: canSign,
    },
    buttonMall: {
      opens: 'PanelMallDialog',
      go: () => enter.open('PanelMallDialog'),
      isShown: () => Number(cop_db.isPayEnabled) === 1,
    },
  },
  ways: {
    1: () => enter.open('PanelSign'),
    2: tellOfGift,
  },
  deadEnds: { 2: () => mgrAdv.isNeverOffered('online_reward') },
  conditions: {
    isCanOpenSign: canSign,
    isCanMoneyTree: () => !mgrGuide.isGuiding() && !Director.findPanelByName('PanelMoneyTree'),
  },
  popUps: {
    openSign: { opens: 'PanelSignEx' },
    openMoneyTree: { opens: 'PanelMoneyTree' },
  },
});

function canSign() {
  return mgrSign.getState(mgrSign.getSignDay()) === SignState.canSign;
}

function tellOfGift() {
  const words = GIFT_WORDS[mgrOnlineReward.getState(mgrOnlineReward.getSignDay())];
  if (words) mgrTip.showMsgTip(words);
}
