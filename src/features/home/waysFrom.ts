import { db } from '../../core/db.ts';
import { SignState } from '../../core/SignState.ts';
import { mgrOnlineReward } from '../gifts/mgrOnlineReward.ts';
import { mgrTip } from '../../ui/mgrTip.ts';
import { neighbour } from '../../ui/neighbours.ts';
import { isOpen } from '../../ui/previews.ts';
import { enter, sayClosed } from '../../ui/enter.ts';

type Way = (param?: string) => void;

/** What ways need of the screen that they begin at. */
interface Home {
  on_click_buttonInteraction(): void;
  on_click_buttonInteractionMagic(): void;
  on_click_buttonInteractionPurify(): void;
  on_click_buttonInteractionDate(): void;
  on_click_buttonInteractionFlower(): void;
  on_click_buttonSuit(): void;
}
type Game = 'Magic' | 'Purify' | 'Date' | 'Flower';

const GIFT_WORDS: Partial<Record<SignState, string>> = {
  [SignState.waitGap]: '精灵王正在准备礼物喔!',
  [SignState.canSign]: '点击精灵王的礼物领取吧!',
  [SignState.signed]: '今天精灵王准备的礼物已经领完了哟!',
};

/** The ways to all features, by the numbers that tables use. Some exist only while one is at home. */
export function waysFrom(home: () => Home | undefined): Record<number, Way | undefined> {
  const play = (game: Game) => () => {
    home()?.on_click_buttonInteraction();
    home()?.[`on_click_buttonInteraction${game}`]();
  };
  return {
    1: () => enter.open('PanelSign'),
    2: tellOfGift,
    3: () => enter.warp('PanelChangeCloth'),
    4: () => enter.openWhite('PanelDrawSuit'),
    5: () => enter.warp('PanelStageScene'),
    6: () => enter.warp('PanelWeeklyCompetition'),
    7: () => mgrTip.showMsgTip('请点击小Orlenne，看看她会做什么？'),
    8: () => enter.warp('PanelRoleSelect'),
    9: () => enter.warp('PanelNatalRoleNew'),
    10: () => enter.warp('PanelNatalFairy', { backSceneName: 'PanelMain' }),
    11: () => enter.warp('PanelGarden'),
    12: play('Magic'),
    13: play('Purify'),
    14: play('Flower'),
    15: play('Date'),
    16: (classId) => enter.warp('PanelSchool', { classId }),
    17: () => home()?.on_click_buttonSuit(),
    18: () => guess(1),
    19: () => guess(2),
    20: () => check('PanelTermBeginCheck', hasTermCheck()),
    21: () =>
      isOpen(db.get_flower_celebration_config_db(1))
        ? enter.warp('PanelFlowerCelebrationBegin')
        : sayClosed(),
    22: () => (hasTermCheck() || hasTravelCheck() ? enter.warp('PanelCheckMain') : sayClosed()),
    23: () => check('PanelTravelCheckMain', hasTravelCheck()),
    24: () => enter.warp('PanelMakeClothMain'),
    25: () => enter.warp('PanelWonderlandTimeline'),
  };
}

const hasTermCheck = () => isOpen(db.get_term_check_config_db(1));
const hasTravelCheck = () => isOpen(db.get_travelcheck_config_db(1));

function tellOfGift() {
  const words = GIFT_WORDS[mgrOnlineReward.getState(mgrOnlineReward.getSignDay())];
  if (words) mgrTip.showMsgTip(words);
}

function guess(gameId: number) {
  if (isOpen(db.get_guess_guess_happy_db(gameId))) enter.warp('PanelGuessMain', { gameId });
  else sayClosed();
}

/** With three students, others each time. */
function check(screen: string, isOpened: boolean) {
  const lobby = neighbour('mgrCheckMain');
  if (!isOpened || !lobby) return sayClosed();
  lobby.randomStudent();
  enter.warp(screen, { roleIds: [1, 2, 3].map((seat) => lobby.getSeatStudentById(seat)) });
}
