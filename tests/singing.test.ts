import { expect, test } from 'vitest';
import type { BaseFacade } from '../src/economy/BaseFacade.ts';
import type { mgrSchool } from '../src/people/pupil/mgrSchool.ts';
import type { CustomClass } from '../src/features/school/CustomClass.ts';
import type { CustomMusicCourseSongItem } from '../src/features/singing/CustomMusicCourseSongItem.ts';
import type { PanelStudentOperation } from '../src/features/singing/PanelStudentOperation.ts';
import type { mgrSound } from '../src/ui/sound/mgrSound.ts';
import type { Button } from '../src/uikit/Button.ts';
import type { Label } from '../src/uikit/Label.ts';
import type { List } from '../src/uikit/List.ts';
import { Player } from './Player.ts';
import { learned, resident } from './resident.ts';

const SCHOOL = 'PanelSchool';
const ROOM = 'PanelCourseMusic';
const SONGS = 'PanelSongSelect';
const SINGER = 'PanelStudentOperation';
const PRIZE = 'PanelCourseMusicSettlement';
const [GOLD, SINGING] = [2, 4];
/** The pieces of the stage dress. */
const DRESS = [11101, 11102, 11103, 11104, 11105, 11106];
const LESSONS = [802, 1300, 1301, 1302, 1303];

/** A player who has taught before, with these pupils. What is offered for a video can be chosen. */
async function goToSchool(pupils: number[], offers: string[]) {
  const player = await Player.comeHome({ ...resident, mgrGuide: learned(...LESSONS) });
  await player.wait(1);
  player.offerVideos(...offers);
  const school = player.manager<typeof mgrSchool>('mgrSchool');
  for (const pupil of Object.values(school.getRoleStates())) {
    pupil.unlock = pupils.includes(pupil.roleId);
  }
  player.game.Director.openPanelWithClearLayer('PanelSchool', {});
  await player.opens(SCHOOL);
  return player;
}

async function chooseSong(player: Player) {
  await player.tap(SCHOOL, 'CC_buttonHelp');
  await player.opens('PanelClassList');
  await player.wait(1);
  const list = player.see<List>('PanelClassList', 'CC_listCards');
  const cards = Array.from({ length: list.count }, (_, i) => list.cellAt(i) as CustomClass);
  await player.tap(cards.find(({ classId }) => classId === SINGING)!);
  await player.opens(SONGS);
  await player.wait(1);
  const { buttonGo } = player.cell<CustomMusicCourseSongItem>(SONGS, 'CC_listSongs', 0);
  await player.tap(buttonGo);
  await player.opens(SINGER);
  await player.wait(1);
}

const isSeen = (player: Player, name: string) => player.see(SINGER, name).visible;

/** Gives marks for a song that has begun, and then praise or a broom. */
async function judge(player: Player, verdict: 'CC_buttonRaise' | 'CC_buttonPunish') {
  const panel = player.find(SINGER);
  await player.until(() => isSeen(player, 'CC_operate'));
  await player.wait(1);
  await player.drag({ x: 200, y: 0 }, SINGER, 'CC_operate');
  expect(player.see<Label>(SINGER, 'CC_labelScore').text).toBe('100');
  await player.tapTwice(SINGER, 'CC_buttonSummit');
  await player.wait(1);
  await player.tapTwice(SINGER, verdict);
  await player.until(() => panel.destroyed);
}

const amountOf = (player: Player, itemId: number) =>
  player.manager<typeof BaseFacade>('BaseFacade').mItem.getItemAmount(itemId);

test('Three pupils sing, one of them in a great show, and the player wins a piece of the stage dress', async () => {
  const player = await goToSchool(
    [1, 2, 3, 4],
    ['course_music_unlockStudent', 'course_music_superShow'],
  );
  const school = player.manager<typeof mgrSchool>('mgrSchool');
  const lessons = school.getClassState(SINGING)!.count;
  await chooseSong(player);
  expect(school.getClassState(SINGING)!.count).toBe(lessons - 1);

  let shows = 0;
  for (const round of [1, 2, 3]) {
    await player.opens(SINGER);
    await player.wait(1);
    // A new pupil sits among them, but never sings first.
    const isNew = player.see<Button>(SINGER, 'CC_buttonStartSong').title === '解锁';
    if (round === 1) expect(isNew).toBe(false);
    await player.tap(SINGER, 'CC_buttonStartSong');
    await player.until(() => !isSeen(player, 'CC_buttonStartSong'));
    await player.wait(7);
    const { Director } = player.game;
    if (Director.findPanelByName('PanelSuperShowDialog')) {
      shows++;
      await player.tap('PanelSuperShowDialog', 'CC_buttonStartSong');
      // With the video she has the show, whatever she taps while it is on its way.
      await player.tap('PanelSuperShowDialog', 'CC_buttonSwitch');
      await player.closes('PanelSuperShowDialog');
      await player.wait(1);
      expect(player.see(ROOM, 'CC_superEffect').alpha).toBe(1);
    }
    await judge(player, round === 2 ? 'CC_buttonPunish' : 'CC_buttonRaise');
    expect(player.see(ROOM, `CC_imageRound${round}`).visible).toBe(true);
  }
  expect(shows).toBe(1);
  expect(Object.values(school.getRoleStates()).filter(({ unlock }) => unlock)).toHaveLength(5);

  await player.opens(PRIZE);
  await player.wait(1);
  await player.tap(PRIZE, 'CC_buttonAd');
  await player.opens('PanelPartGotDialog');
  await player.wait(1);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.opens(SCHOOL);
  await player.closes(ROOM);
  expect(DRESS.map((id) => amountOf(player, id)).sort()).toEqual([0, 0, 0, 0, 0, 1]);
  expect(player.errors).toEqual([]);
});

test('One pupil alone is a class, too, also without a sound, and the consolation is paid once', async () => {
  const player = await goToSchool([3], []);
  const sound = player.manager<typeof mgrSound>('mgrSound');
  sound.prepare = () => new Promise(() => {});
  const gold = amountOf(player, GOLD);
  const { mItem } = player.manager<typeof BaseFacade>('BaseFacade');
  for (const id of DRESS.slice(1)) mItem.addItem(id, 1, '');
  await chooseSong(player);
  await player.tap(SINGER, 'CC_buttonStartSong');
  await judge(player, 'CC_buttonRaise');
  await player.opens(PRIZE);
  await player.wait(1);
  // The piece that is missing.
  expect(player.see<Label>(PRIZE, 'CC_labelItemName').text).toBe('闪光灯裙');
  await player.tapTwice(PRIZE, 'CC_buttonClose');
  await player.opens('PanelPartGotDialog');
  await player.wait(1);
  expect(amountOf(player, GOLD)).toBe(gold + 420);
  await player.tap('PanelPartGotDialog', 'CC_buttonOk');
  await player.opens(SCHOOL);
});

test('Marks are wanted after five seconds of song, however long the phone has to think about it', async () => {
  const player = await goToSchool([3], []);
  let begin = () => {};
  const sound = player.manager<typeof mgrSound>('mgrSound');
  sound.prepare = () => new Promise((done) => (begin = () => done(undefined)));
  await chooseSong(player);
  await player.tap(SINGER, 'CC_buttonStartSong');
  await player.wait(4);
  begin();
  await player.wait(4);
  expect(isSeen(player, 'CC_buttonSummit')).toBe(false);
  await player.wait(2);
  expect(isSeen(player, 'CC_buttonSummit')).toBe(true);
});

test('A pupil who is not wanted yet makes room for another one, and the player can leave at any time', async () => {
  const player = await goToSchool([1, 2, 3, 4], ['course_music_unlockStudent']);
  await chooseSong(player);
  // Until it is the turn of a new pupil.
  while (!isSeen(player, 'CC_buttonSwitch')) {
    await player.tap(SINGER, 'CC_buttonStartSong');
    await judge(player, 'CC_buttonRaise');
    await player.opens(SINGER);
    await player.wait(1);
  }
  const { context } = player.find<PanelStudentOperation>(SINGER);
  await player.tapTwice(SINGER, 'CC_buttonSwitch');
  await player.until(() => {
    const panel = player.game.Director.findPanelByName(SINGER) as PanelStudentOperation | undefined;
    return panel && panel.context.studentId !== context.studentId;
  });
  expect(isSeen(player, 'CC_buttonSwitch')).toBe(false);

  await player.tap(ROOM, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.wait(1);
  await player.tap('PanelDialog', 'CC_buttonNo');
  await player.closes('PanelDialog');
  await player.tap(ROOM, 'CC_buttonBack');
  await player.opens('PanelDialog');
  await player.wait(1);
  await player.tap('PanelDialog', 'CC_buttonYes');
  await player.opens(SCHOOL);
  await player.closes(SINGER);
});
