/*
 * Plays the weekly contest through its panels, as a visitor who judges rivals and then as a
 * contestant. Player supplies a saved game, taps and waits; the checks read labels, the bag and
 * the managers behind the panels. Every answer to a rival follows the same rhythm: wait for her
 * bubble, tap, wait for the bubble to go. The second test keeps back the model files for a while
 * and expects a rival all the same.
 */
import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrLikeRank } from '../src/features/contest/mgrLikeRank.ts';
import type { PanelWeeklyCompetition } from '../src/features/contest/PanelWeeklyCompetition.ts';
import type { mgrStage } from '../src/people/story/mgrStage.ts';
import type { Label } from '../src/uikit/Label.ts';
import { Player } from './Player.ts';
import { learned, resident } from './resident.ts';

const [HOME, CONTEST, VIDEO] = ['PanelMain', 'PanelWeeklyCompetition', 'PanelAdDialog'];
const [ROOM, THEMES, NAME] = ['PanelChangeCloth', 'PanelWeeklyTextSelect', 'PanelRandomName'];
const GOT = 'PanelPartGotDialog';
const [DIAMOND, TICKET, DRESS] = [1, 800, 11011];
/** She has given so many likes already. A present comes after ten. */
const GIVEN = 8;
const LESSON = 1200;

test('She answers as long as she has tickets, gets her present once, and then comes on the stage herself', async () => {
  const player = await Player.open({
    ...resident,
    mgrGuide: learned(LESSON),
    rewardedSuitIds: { curProgress: GIVEN },
    mgrPart: { mainPartIds: [DRESS] },
  });
  const ranking = player.manager<typeof mgrLikeRank>('mgrLikeRank');
  const text = (name: string) => player.see<Label>(CONTEST, name).text;
  const screen = () => player.find<PanelWeeklyCompetition>(CONTEST);
  // Being visible is not enough: the bubble must also have reached its full scale of 1, so that a
  // tap does not come while it still grows.
  const asks = () =>
    player.until(() => {
      const { visible, scale } = player.see(CONTEST, 'CC_comBubble');
      return visible && scale.x === 1;
    });
  const leaves = () => player.until(() => !player.see(CONTEST, 'CC_comBubble').visible);
  player.offerVideos('ad_like_count');
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  mItem.addItem(DRESS, 1);
  // Two tickets pay for the first like and the unlike. The third answer finds none left and opens
  // the video panel instead.
  mItem.setItem(TICKET, 2);
  const diamonds = mItem.getItemAmount(DIAMOND);

  await player.tap(HOME, 'CC_buttonVote');
  await player.opens(CONTEST);
  await asks();
  const likes = Number(text('CC_labelLikeNum'));
  await player.tap(CONTEST, 'CC_buttonLike');
  // Calling the handler directly gets past whatever would stop a finger. The answer already given
  // must count once, so one ticket of two is left and the likes rise by one.
  for (let i = 0; i < 3; i++) screen().on_click_buttonLike();
  expect([mItem.getItemAmount(TICKET), Number(text('CC_labelLikeNum'))]).toEqual([1, likes + 1]);

  // The old bubble has to go first, or asks would be content with it and the next tap would come
  // too early.
  await leaves();
  await asks();
  await player.tap(CONTEST, 'CC_buttonUnlike');
  // An unlike counts as well: 8 given before, plus one like and one unlike, makes 10. The first
  // call takes the present and sets the progress to 0, so the two after it must add nothing to the
  // 30 diamonds.
  for (let i = 0; i < 3; i++) screen().on_click_buttonGiftBox();
  expect([text('CC_labelProgress'), mItem.getItemAmount(DIAMOND)]).toEqual(['0/10', diamonds + 30]);
  await player.opens(GOT);
  await player.tap(GOT, 'CC_buttonOk');
  await player.closes(GOT);

  await leaves();
  await asks();
  await player.tap(CONTEST, 'CC_buttonLike');
  await player.opens(VIDEO);
  await player.tap(VIDEO, 'CC_buttonAd');
  await player.closes(VIDEO);
  expect(text('CC_labelLeftCount')).toBe('5');

  await player.tap(CONTEST, 'CC_buttonBack');
  await player.opens(HOME);
  await player.tap(HOME, 'CC_buttonVote');
  await player.opens(CONTEST);
  await player.tap(CONTEST, 'CC_buttonCompetition');
  await player.opens(NAME);
  await player.tap(NAME, 'CC_buttonOk');
  await player.opens(ROOM);
  await player.tap(ROOM, 'CC_buttonSummit');
  await player.opens(THEMES);
  await player.tap(THEMES, 'CC_com2');
  expect([1, 2, 3].map((i) => player.see(THEMES, `CC_bgSelect${i}`).visible)).toEqual([
    false,
    true,
    false,
  ]);
  await player.tap(THEMES, 'CC_buttonStart');
  await player.opens(CONTEST);
  await player.closes(ROOM);
  expect(ranking.getPlayerData()).toMatchObject({ score: 0, roleId: 2 });
  // The dress was among the worn parts in the save, so it must be among the clothes she enters
  // with.
  expect(player.manager<typeof mgrStage>('mgrStage').getSummitCloths()).toContain(DRESS);
  await asks();
  expect(player.errors).toEqual([]);
});

test('a rival who has lost her clothes on the way makes room for another one', async () => {
  const player = await Player.open(resident);
  await player.tap('PanelLoading', 'CC_buttonBg');
  await player.opens(HOME);
  const find = player.lose(/models\//);
  await player.tap(HOME, 'CC_buttonVote');
  await player.opens(CONTEST);
  await player.wait(3);
  // Files under models/ can come again from here on, and a bubble must appear after that.
  find();
  await player.until(() => player.see(CONTEST, 'CC_comBubble').visible);
});
